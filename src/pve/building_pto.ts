import type { BuildingInfo } from "./schema";

/** The buildings of the player's city. */
export class BuildingPto {
  /** Empty until the server has sent them. */
  static buildings: BuildingInfo[] = [];

  static getBuildingById(tmpId: number): BuildingInfo | undefined {
    return this.buildings.find((building) => building.tmpId === tmpId);
  }
}
