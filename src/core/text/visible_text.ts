/** Characters of no width and fillers, also those that steer the direction of writing, or break a line. */
const UNSEEN = /[\p{Default_Ignorable_Code_Point}\p{Cc}\p{Zl}\p{Zp}\u2800]/gu;

/** The text without what nobody can see: of two names that look alike, or one that looks empty, nobody could tell whose it is. */
export const visibleText = (text: string): string => text.replace(UNSEEN, "");
