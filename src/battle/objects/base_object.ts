import { BaseComponent } from "#core/views/base_component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { EditorObjectType } from "../game_obj_const";
import { GRID_HEIGHT, GRID_WIDTH } from "../grid";

export interface Size {
  width: number;
  height: number;
}

const SELECTED_SCALE = 0.8;

/** Whatever stands on the grid, in a battle or in the editor of a defence: its body, its size and the editor's marks. */
export class BaseObject extends BaseComponent {
  /** The body; motions move it, while the object's own node keeps its place on the map. */
  protected actionNode!: Node;
  protected spEditorFit!: Node;
  protected spEditorUnFit!: Node;
  protected readonly actionNodePos: Vec2 = { x: 0, y: 0 };
  protected _editorSelect = false;
  private _editorFit = true;
  private _tileSize!: Size;
  private _size!: Size;
  private readonly _initPos: Vec2 = { x: 0, y: 0 };
  protected _editorObjType = EditorObjectType.Building;

  override onLoad(): void {
    this.actionNode = this.node.childByName("nodeVisible")!;
    this.spEditorFit = this.node.childByName("spEditorFit")!;
    this.spEditorUnFit = this.node.childByName("spEditorUnFit")!;
  }

  get tileSize(): Readonly<Size> {
    return this._tileSize;
  }

  /** In pixels. */
  get size(): Readonly<Size> {
    return this._size;
  }

  get initPos(): Readonly<Vec2> {
    return this._initPos;
  }

  get editorObjType(): EditorObjectType {
    return this._editorObjType;
  }

  getActionNode(): Node {
    return this.actionNode;
  }

  getActionNodePos(): Readonly<Vec2> {
    return this.actionNodePos;
  }

  editorSelected(selected: boolean, fit: boolean): void {
    this._editorSelect = selected;
    this._editorFit = fit;
    this.spEditorFit.active = selected && fit;
    this.spEditorUnFit.active = selected && !fit;
    this.actionNode.scale = selected ? SELECTED_SCALE : 1;
  }

  get editorFit(): boolean {
    return this._editorFit;
  }
  set editorFit(fit: boolean) {
    this._editorFit = fit;
    this.spEditorFit.active = fit;
    this.spEditorUnFit.active = !fit;
  }

  /** In tiles. */
  setObjectSize(width: number, height: number): void {
    this._tileSize = { width, height };
    this._size = { width: width * GRID_WIDTH, height: height * GRID_HEIGHT };
  }

  /** The object stands there at once: commands may move it or aim at it before its first frame. */
  protected setInitPos({ x, y }: Vec2): void {
    Object.assign(this._initPos, { x, y });
    this.node.setPosition(x, y);
  }
}
