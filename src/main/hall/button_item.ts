import { GlobalSchedule } from "#core/time/global_schedule";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ServerClock } from "#core/time/server_clock";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeType } from "#core/time/time_texts";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";

/** A button of the main screen's column. */
export interface ButtonEntry {
  /** For logs and guides; the picture carries the visible name. */
  btnName: string;
  /** A frame of the atlas "common/atlas/array". */
  btnImg: string;
  /** A figure in "spine/activity" that takes the picture's place, and what it plays. */
  spineName?: string;
  spineAni?: string;
  toView: ViewEntry | null;
  /** What a click does when no view opens. */
  clickCallback?: () => void;
  /** Answers what the player still needs for this code, or an empty text. */
  checkOpen: (code: string) => string;
  unLock?: string;
  /** Any of these lights its red dot. */
  red?: readonly string[];
  /** For a hub of buttons: does one that it lists call the player? Marks of the others can't be put out. */
  isRed?: () => boolean;
  /** The button counts down to this server second. */
  time?: number;
}

/** A countdown makes the cell this much higher: it stands below the name. */
const TIME_ROOM = 36;

/** One button of the main screen's column: a picture or a figure, a countdown, a red dot. */
@component("ButtonItem")
export class ButtonItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() face!: Node;
  @BindView() red!: Node;
  @BindView() timePlate!: Node;
  @BindView(Label) timeLabel!: Label;
  @BindView(SpineExtends) activitySp!: SpineExtends;

  /** Guides find a button by it. */
  _info?: ButtonEntry;
  /** The figure that has arrived on the cell. */
  private loaded?: string;

  updateData(data: ButtonEntry, red = false, gray = false): void {
    const { btnName, btnImg, spineName, spineAni = "2", time } = data;
    console.log("ButtonItem updateData name:", btnName, btnImg, spineName, spineAni);
    this._info = data;
    this.img.node.setScale(1, 1);
    this.setRed(red);
    this.img.gray = gray;
    this.activitySp.gray = gray;
    this.stopTimer();
    this.showPlate(false);
    if (time && time > ServerClock.serverTime) {
      this.countDown();
      GlobalSchedule.Instance.schedule(this.countDown, 1);
    }
    this.img.node.active = !spineName;
    this.activitySp.node.active = !!spineName && spineName === this.loaded;
    if (spineName) this.loadFigure(spineName, spineAni);
    else this.img.loadSpriteFrame(btnImg, UrlConfig.ARRAY_ATLAS, (frame) => frame && this.img.node.setSize(frame.width, frame.height));
  }

  /** Until it is there the cell shows nothing, rather than the figure of the button that it was before. */
  private loadFigure(name: string, animation: string): void {
    this.activitySp.loadSpine(`${UrlConfig.SPINE_PATH}/${name}`, animation, true, () => {
      this.loaded = name;
      this.activitySp.node.active = this._info?.spineName === name;
    });
  }

  setRed(on: boolean): void {
    this.red.active = on;
  }

  private readonly countDown = (): void => {
    const left = (this._info?.time ?? 0) - ServerClock.serverTime;
    this.showPlate(left > 0);
    if (left > 0) this.timeLabel.text = Tools.getTimeDesc(left, TimeType.TIME_2);
  };

  private showPlate(on: boolean): void {
    const room = on ? TIME_ROOM : 0;
    this.timePlate.active = on;
    this.face.y = room / 2;
    this.node.height = this.face.height + room;
  }

  private stopTimer(): void {
    GlobalSchedule.Instance.unschedule(this.countDown);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.stopTimer();
  }
}
