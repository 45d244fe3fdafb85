import { UrlConfig } from "#core/catalogues/url_config";
import { StringUtils } from "#core/text/string_utils";
import { component } from "#engine/scene/component";
import { WallType } from "../../game_obj_const";
import { Building } from "./building";

/** 1 where another wall stands: above, below, to the left, to the right. */
export type Neighbours = readonly number[];

/** The shapes that are drawn as another one, some of them mirrored. */
const DRAWN_AS: Partial<Record<WallType, [shape: WallType, scaleX: number]>> = {
  [WallType.LeftEnd]: [WallType.RightEnd, -1],
  [WallType.LeftTopEnd]: [WallType.RightTopEnd, -1],
  [WallType.BottomEnd]: [WallType.Single, 1],
  [WallType.LeftBottomEnd]: [WallType.RightEnd, -1],
  [WallType.RightBottomEnd]: [WallType.RightEnd, 1],
};

/** One tile of wall, shaped by its neighbours. */
@component("Wall")
export class Wall extends Building {
  private near = [0, 0, 0, 0];
  private _wallType = WallType.Single;

  /** For a wall that hasn't been drawn yet. */
  nearJoin(near: Neighbours): void {
    this.near = [...near];
    this.calWallType();
  }

  nearSingleUpdate(index: number, flag: number): void {
    this.nearAllUpdate(this.near.with(index, flag));
  }

  nearAllUpdate(near: Neighbours): void {
    this.nearJoin(near);
    this.setWallRes();
  }

  /** A wall that the player holds stands alone. */
  updateResWithSelect(selected: boolean, near: Neighbours): void {
    if (selected) this._wallType = WallType.Single;
    else this.nearJoin(near);
    this.setWallRes();
  }

  calWallType(): void {
    this._wallType = this.near.reduce((type, flag) => type * 2 + flag, 0);
  }

  setWallRes(): void {
    const [shape, scaleX] = DRAWN_AS[this._wallType] ?? [this._wallType, 1];
    this.spBuilding.node.scaleX = scaleX;
    this.spBuilding.loadSpriteFrame(StringUtils.format(this._resInfo?.res, this.tier, shape), UrlConfig.WALL_ATLAS);
  }

  protected override loadSprites(): void {
    this.setWallRes();
  }
}
