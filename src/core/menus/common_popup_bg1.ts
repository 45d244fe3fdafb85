import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import { Button } from "#engine/input/button";
import { playClick } from "../audio/click_sound";
import { BaseComponent } from "../views/base_component";
import { BindView } from "../views/bind_view";
import { SpriteExtends } from "../resources/sprite_extends";

/** The standard frame of dialogs, nested in their layouts: title, close button, room for content. */
@component("CommonPopupBg1")
export class CommonPopupBg1 extends BaseComponent {
  @BindView(Button) btnClose!: Button;
  @BindView() nodeTitle!: Node;
  @BindView(Label) lblTitle!: Label;
  @BindView(SpriteExtends) imgTitle!: SpriteExtends;
  @BindView() nodeContent!: Node;
  /** Lies above the main content. */
  @BindView() nodeContentTop!: Node;
  @BindView(Sprite) imgBg!: Sprite;
  /** Takes the place of the standard background. */
  @BindView(SpriteExtends) customBg!: SpriteExtends;
  @BindView() bgCoverImg!: Node;
  @BindView() topLineCover!: Node;
  @BindView() bottomLineCover!: Node;

  private callBack?: (() => void) | null;
  private thisArg?: unknown;

  hideTitle(): void {
    this.nodeTitle.active = false;
  }

  /** The title stays, its plate goes. */
  hideTitleBg(): void {
    const plate = this.nodeTitle.getComponent(Sprite);
    if (plate) plate.enabled = false;
  }

  setTitle(text: string): void {
    this.lblTitle.text = text;
    this.showTitle(this.lblTitle.node, this.imgTitle.node);
  }

  /** A picture as the title. */
  setImgTitle(frame: string, atlas: string | null = null): void {
    this.imgTitle.loadSpriteFrame(frame, atlas);
    this.showTitle(this.imgTitle.node, this.lblTitle.node);
  }

  private showTitle(shown: Node, hidden: Node): void {
    shown.active = true;
    hidden.active = false;
    this.nodeTitle.active = true;
  }

  /** What the close button does; dialogs pass their own `closeView` and themselves. */
  setCloseCallBack(callback: () => void, thisArg: unknown): void {
    this.callBack = callback;
    this.thisArg = thisArg;
  }

  changeBGCoverImg(on: boolean): void {
    this.bgCoverImg.active = on;
  }
  changeTopLineCover(on: boolean): void {
    this.topLineCover.active = on;
  }
  changeBottomLineCover(on: boolean): void {
    this.bottomLineCover.active = on;
  }
  changeBGStatus(on: boolean): void {
    this.imgBg.node.active = on;
  }

  setCustomBgImage(frame: string, atlas: string | null = null): void {
    if (!this.customBg) return;
    this.customBg.loadSpriteFrame(frame, atlas);
    this.customBg.node.active = true;
    this.changeBGStatus(false);
  }

  override onClickHandler(_button: Button): void {
    if (!this.callBack) return;
    this.callBack.call(this.thisArg);
    playClick();
  }

  hideClose(): void {
    this.btnClose.node.active = false;
  }

  setContent(node: Node): void {
    this.nodeContent?.addChild(node);
  }
  setTopContent(node: Node): void {
    this.nodeContentTop?.addChild(node);
  }
  getNodeContent(): Node {
    return this.nodeContent;
  }
  getTopNodeContent(): Node {
    return this.nodeContentTop;
  }

  override onDestroy(): void {
    this.callBack = null;
    this.thisArg = null;
  }
}
