/** A host of the list. An account has a role on each. */
export interface Host {
  readonly id: number;
  readonly name: string;
  /** The world day on which a role finds it first, however far the clock has been moved before. */
  readonly firstDay: number;
}

/** Here every name has a veteran, for whom everything is open. */
export const OLD_HOST: Host = { id: 9, name: "9服 柴桑", firstDay: 12 };
/** Here everyone begins. */
export const NEW_HOST: Host = { id: 10, name: "10服 赤壁", firstDay: 1 };
export const HOSTS: readonly Host[] = [OLD_HOST, NEW_HOST];

/** Not on the list: their people are met in what crosses hosts. */
export const FAR_HOSTS: readonly [Host, Host] = [
  { id: 7, name: "7服 当阳", firstDay: 26 },
  { id: 8, name: "8服 江夏", firstDay: 19 },
];

/** Where a veteran stands: the level, and the place in the line of main missions. */
export const VETERAN = { grade: 100, mainIndex: 180 } as const;
