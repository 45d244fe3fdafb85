import { BaseView } from "#core/views/base_view";
import { component } from "#engine/scene/component";

/** Covers the game while its line is being mended. */
@component("ReconnectView")
export class ReconnectView extends BaseView {}
