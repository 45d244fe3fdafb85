import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import { Component, component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";
import { VisitPto } from "#player/visit/visit_pto";

/** A tile of the battle grid, and the row with which the defenders' half begins. */
const TILE = 30;
const FIRST_ROW = 14;
const GENERAL_SIZE = 4;

const WALL = 1000;
const BASECAMP = 1001;

/** Signs on a map: "token" for a general's place, and one for each building by its template. */
const SIGNS = "ui/personal_info/atlas/visit";

/** How wide a building is in tiles. */
const sizeOf = (tmpId: number): number => (tmpId === WALL ? 1 : tmpId === BASECAMP ? 4 : 2);

/** Shows the visited player's defence on the grid; nothing can be moved. Its node's corner is the grid's. */
@component("VisitDefenceLayer")
export class VisitDefenceLayer extends Component {
  override start(): void {
    const built = new Set(VisitPto.getBuildings().map(({ tmpId }) => tmpId));
    const generals = VisitPto.getGenerals();
    for (const { bid, tmpId, pos } of VisitPto.getDefenceUnits()) {
      const general = generals[-bid - 1];
      const looks = general?.gTmpId ? TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, general.gTmpId) : undefined;
      if (looks) {
        this.place(pos, GENERAL_SIZE, "token", SIGNS);
        this.place(pos, GENERAL_SIZE, looks.head, UrlConfig.GENERAL_HEAD_ATLAS).scale = 0.66;
      } else if (bid > 0 && built.has(tmpId)) this.place(pos, sizeOf(tmpId), `building_${tmpId}`, SIGNS);
    }
  }

  private place([col = 0, row = 0]: readonly number[], size: number, frame: string, atlas: string): Node {
    const node = new Node(frame);
    node.setSize(size * TILE, size * TILE);
    node.setPosition((col + size / 2) * TILE, (row - FIRST_ROW + size / 2) * TILE);
    node.addComponent(SpriteExtends).loadSpriteFrame(frame, atlas);
    return this.node.addChild(node);
  }
}
