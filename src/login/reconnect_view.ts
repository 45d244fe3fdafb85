import { BaseView } from "../core/base_view";
import { component } from "../engine/component";

/** Covers the game while its line is being mended. */
@component("ReconnectView")
export class ReconnectView extends BaseView {}
