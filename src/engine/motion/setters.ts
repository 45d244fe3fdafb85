export type Setter = (target: Record<string, number>, value: number) => void;

const common: Record<string, Setter> = {
  x: (target, value) => (target.x = value),
  y: (target, value) => (target.y = value),
  angle: (target, value) => (target.angle = value),
  scale: (target, value) => (target.scale = value),
  scaleX: (target, value) => (target.scaleX = value),
  scaleY: (target, value) => (target.scaleY = value),
  opacity: (target, value) => (target.opacity = value),
};

/** Sets a property in every frame: much quicker by a name that stands in the code than by one that varies. */
export const setterOf = (property: string): Setter => common[property] ?? ((target, value) => (target[property] = value));
