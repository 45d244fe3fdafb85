import type { Node } from "./node";
import { scheduler, type ScheduleCallback } from "../time/scheduler";

export type ComponentClass<T extends Component = Component> = (abstract new () => T) & { componentName?: string };
type Concrete<T extends Component = Component> = new () => T;

const registry = new Map<string, Concrete>();

/** Registers a component class under a name that prefabs, the view catalogue and look-ups use; it survives minification. */
export function component(name: string) {
  return <T extends Concrete<Component>>(target: T, _context: ClassDecoratorContext<T>): void => {
    const known = registry.get(name);
    if (known && known !== target) {
      throw new Error(`Component name "${name}" is taken twice: give one of the two classes another name`);
    }
    Object.defineProperty(target, "componentName", { value: name, configurable: true });
    registry.set(name, target);
  };
}

/** The class registered under a name, or nothing. */
export function componentClass(name: string): Concrete | undefined {
  return registry.get(name);
}

/** The registered name of a class or of a component's class. */
export function nameOfComponent(of: ComponentClass | Component): string {
  const type = (of instanceof Component ? of.constructor : of) as ComponentClass;
  return Object.hasOwn(type, "componentName") ? type.componentName! : type.name;
}

/**
 * Behaviour on a node. Order on the first attach: `onPreload` (name binding), `onLoad`, `onEnable`, all inside the
 * attaching call; `start` before the first frame that follows; `update` each frame; `onDisable`; `onDestroy`.
 */
export abstract class Component {
  /** Classes with a lower number run their hooks first. */
  static executionOrder = 0;

  node!: Node;
  /** How far the life cycle has come; only the engine writes it. */
  _stage: "new" | "loaded" | "started" | "dead" = "new";
  _enabledNow = false;
  /** What its prefab says about it, so that a copy takes over the same properties. */
  _source: object | null = null;
  private _enabled = true;

  get uuid(): string {
    return `${this.node.uuid}.${this.node.components.indexOf(this)}`;
  }

  /** The component's own switch; it is at work when its node is active in the hierarchy too. */
  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    if (this._stage === "new" || this._stage === "dead") return;
    this.node._refreshComponent(this);
  }

  get enabledInHierarchy(): boolean {
    return this._enabled && this.node.activeInHierarchy;
  }

  /** False once the component or its node has been destroyed or is about to be. */
  get isValid(): boolean {
    return this._stage !== "dead" && this.node.isValid;
  }

  onPreload(): void {}
  onLoad(): void {}
  onEnable(): void {}
  start(): void {}
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
  onDisable(): void {}
  onDestroy(): void {}
  /** Called when the component is put on its node, before any property is set. */
  onAttach(): void {}
  /** The counterpart of `onAttach`: runs at the component's end even if it never loaded; give back held assets here. */
  onDetach(): void {}

  getComponent<T extends Component>(type: ComponentClass<T> | string): T | null {
    return this.node.getComponent(type);
  }

  /**
   * Runs the callback `repeat` + 1 times, every `interval` seconds of game time, the first time after `delay`
   * seconds, or without a delay after one interval. The timer rests while the component is not at work and ends with it.
   */
  schedule(callback: ScheduleCallback, interval = 0, repeat = Number.POSITIVE_INFINITY, delay = 0): void {
    scheduler.schedule(callback, this, { interval, repeat, delay });
  }

  scheduleOnce(callback: ScheduleCallback, delay = 0): void {
    this.schedule(callback, 0, 0, delay);
  }

  unschedule(callback: ScheduleCallback): void {
    scheduler.unschedule(callback, this);
  }

  unscheduleAll(): void {
    scheduler.unscheduleTarget(this);
  }

  /** Takes the component off its node; its hooks end at once. */
  destroy(): void {
    if (this._stage !== "dead") this.node._removeComponent(this);
  }
}
