/** Invited friends. */
export class FriendInvitePto {
  /** An invited friend has logged in. */
  static loginRedFlag = false;

  /** Shows what invited friends have brought. */
  static checkRed(): void {}
}
