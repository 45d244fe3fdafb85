/** The weekly hunts and the war simulation. */
export class WeeklyActPto {
  /** Follows what changes them; called once by the main screen. */
  static initEvents(): void {}
}
