export { isUnlocked } from "./features/missions/missions";
