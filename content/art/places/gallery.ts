/** All places in a row, to look at: `node --import tsx content/art/preview.ts out.png content/art/places/gallery.ts` */
import { atlas } from "../api";
import { picture } from "../paint";
import { place, type PlaceName, places } from "./place";

const [width, height] = [660, 170];
const names = Object.keys(places) as PlaceName[];
export default atlas("places", Object.fromEntries(names.map((name) => [name, picture(width, height, place(name, { width, height }))])));
