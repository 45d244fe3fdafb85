import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { MAIN_SCENE_BUNDLE, ResLoader } from "#core/resources/res_loader";
import type { ViewEntry } from "#core/catalogues/view_config";
import { askAgain } from "#engine/assets/ask_again";
import { component } from "#engine/scene/component";
import { Node } from "#engine/scene/node";
import { ScrollView } from "#engine/lists/scroll_view";
import { Sprite } from "#engine/drawing/sprite";

/** Which agreement to show. */
export interface PrivateDetailParams {
  title: string;
  type: "protocol" | "private";
}

const pageNumber = (path: string): number => Number.parseInt(path.slice(path.lastIndexOf("/") + 1).split("_")[1] ?? "", 10);

/** The user agreement or the privacy policy, page below page. */
@component("PrivateDetailView")
export class PrivateDetailView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView() nodePages!: Node;
  @BindView(ScrollView) scroll!: ScrollView;
  /** The scroll bar's moving part. */
  @BindView() imgThumb!: Node;
  private folder = "";
  private loaded = false;

  override initView(viewInfo: ViewEntry, params: PrivateDetailParams): void {
    super.initView(viewInfo, params);
    this.folder = `ui/${params.type}`;
    this.bgCommon.setTitle(params.title);
    this.bgCommon.setCloseCallBack(this.closeView, this);
  }

  override start(): void {
    this.load();
  }

  private readonly load = (): void => {
    const { folder } = this;
    ResLoader.loadDir(MAIN_SCENE_BUNDLE, folder, "image", (error, images) => {
      if (error) {
        console.error(`The pages of "${folder}" can't be loaded:`, error);
        if (this.isValid) askAgain(this.load, this);
        return;
      }
      if (!this.isValid) return ResLoader.releaseDir(MAIN_SCENE_BUNDLE, folder);
      for (const image of images.toSorted((a, b) => pageNumber(a.path) - pageNumber(b.path))) {
        const page = new Node(image.path.slice(image.path.lastIndexOf("/") + 1));
        const sprite = page.addComponent(Sprite);
        sprite.raw = true;
        sprite.frame = image.frame;
        this.nodePages.addChild(page);
      }
      this.loaded = true;
    });
  };

  override update(): void {
    const { scrollY, maxScrollY, node } = this.scroll;
    const share = maxScrollY > 0 ? Math.min(1, Math.max(0, scrollY / maxScrollY)) : 0;
    this.imgThumb.y = (0.5 - share) * (node.height - this.imgThumb.height);
  }

  override onDestroy(): void {
    super.onDestroy();
    if (this.loaded) ResLoader.releaseDir(MAIN_SCENE_BUNDLE, this.folder);
  }
}
