import { component } from "#engine/scene/component";
import { BaseView } from "./base_view";

/** Keeps the player from pressing anything while something is on its way. */
@component("WattingCoverView")
export class WattingCoverView extends BaseView {}
