/** What the ground needs to know of the rooms, which it must not import. */
export interface Facts {
  /** 0 before the login. */
  playerId(): number;
  playerLevel(): number;
  /** The place in the chain of main missions. */
  mainMission(): number;
  forgeGrade(): number;
  talentLayer(): number;
  /** The kind of the current or the last battle. */
  battleType(): number | undefined;
  ingots(): number;
  vouchers(): number;
  /** Does receiving this item get a line on the screen? */
  announcesItem(id: number): boolean;
  /** Does this mark of `CommonTipsConfig` stand? It does until the server clears it. */
  hasCommonTip(key: string): boolean;
  /** The host that the player has chosen; -1 before. */
  enteredHost(): number;
  /** The names of an avatar's moving figure and of its full-body picture; it may lack either. */
  avatarLook(avatar: string | number): { figure?: string; body?: string };
  /** Has this build anything that shows adverts? */
  playsAdverts(): boolean;
}

const known: Facts = {
  playerId: () => 0,
  playerLevel: () => 0,
  mainMission: () => 0,
  forgeGrade: () => 0,
  talentLayer: () => 0,
  battleType: () => undefined,
  ingots: () => 0,
  vouchers: () => 0,
  announcesItem: () => false,
  hasCommonTip: () => true,
  enteredHost: () => -1,
  avatarLook: () => ({}),
  playsAdverts: () => true,
};

/** The ground asks here; rooms ask each other's protocol classes. Until a room has loaded, the answers are those for a new player. */
export const facts: Readonly<Facts> = known;

/** A room hands in its facts below the class that knows them: `provideFacts({ mainMission: () => MissionPto.mainId })`. */
export function provideFacts(own: Partial<Facts>): void {
  Object.assign(known, own);
}
