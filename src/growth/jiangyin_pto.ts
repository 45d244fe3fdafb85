/** The seals of the classes. */
export class JiangyinPto {
  /** Shows whether a seal can be raised. */
  static redDot(): void {}
}
