/** Invited friends. */
export class FriendInvitePto {
  /** An invited friend has logged in. */
  static loginRedFlag = false;

  /** Invitations are on offer. */
  static isShow(): boolean {
    return false;
  }

  /** Shows what invited friends have brought. */
  static checkRed(): void {}
}
