import { table } from "#content/table";
import { GuideActionType } from "../guide_config";
import type { GuideSysOpenManager } from "../guide_sys_open_manager";

type ClickCheck = keyof GuideSysOpenManager["clickChecks"];

/** A step of a guide through a feature that has just opened. */
export interface SysGuideRow {
  guide: number;
  step: number;
  type: GuideActionType;
  /** A row of the guide table, or a line of the narrator. */
  stepId: number;
  /** 1: from here on the guide counts as finished. */
  finish?: number;
  /** On the last step: the guide that follows. */
  nextGuide?: number;
  /** 1: played only when the guide is taken up at the login, to get from the main screen to its place. */
  reLoginFlag?: number;
  /** Runs after the press. */
  clickCheck?: ClickCheck;
  /** The steps to play before this one when the guide is taken up here. */
  reLoginSteps?: number[];
  /** 1: left out when the guide is taken up from its start. */
  normalFlagFlag?: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    sys_guide: SysGuideRow;
  }
}

interface Options {
  finish?: number;
  next?: number;
  atLogin?: number[];
  /** The numbers of the steps, where they don't count up from 1. */
  numbers?: number[];
  checks?: Record<number, ClickCheck>;
}

/** "D5" is the narrator's line 5, "C14" a click by row 14 of the guide table. */
const guides: Record<number, [steps: string, options?: Options]> = {
  1: ["D1 C1 D2 C2 C4", { finish: 4, next: 2 }],
  2: ["D3 C1 C3 C4 C5", { finish: 3, next: 30, atLogin: [2] }],
  3: ["D4 C14 C15", { finish: 3, next: 4 }],
  4: ["D5 C14 C16 C17 C18", { finish: 5 }],
  5: ["D6 C25 C28 C29", { finish: 4 }],
  6: ["D7 C19 C20", { finish: 2, next: 7 }],
  7: ["D8 C19 C21 C22", { finish: 1, atLogin: [2] }],
  8: ["D9 C23 C24 D10", { finish: 1, checks: { 2: "checkMagicBoxStep" } }],
  9: ["D11 C34 C125 D12 C126", { finish: 4 }],
  10: ["D13 C123 C124 D14", { finish: 2 }],
  11: ["D15 C25 C26 D16 C27", { finish: 3 }],
  12: ["D17 C30 C31 D18 C40 C41", { finish: 4, next: 13 }],
  13: ["D64 C30 C31 C113 C114 C115 C117 D19 C42 C43", { finish: 6, atLogin: [2, 3] }],
  14: ["D20 C33 C37 D21 C127", { finish: 4, next: 15 }],
  15: ["C33 C37 C45 D22 C46 C47 C48 C49 C50", { atLogin: [1, 2] }],
  16: ["D23 C34 C57 D24", { finish: 3 }],
  17: ["D25 C32 D40"],
  18: ["D26 C33 C36 D27 C51", { finish: 4 }],
  19: ["D28 C58 C59 D29 C60 C61 C62", { finish: 4, next: 20 }],
  20: ["D30 C63 C64 C65", { next: 21 }],
  21: ["D31 C66", { next: 22, numbers: [1, 3] }],
  22: ["D32 C67 C97 C98 C99 C69 C96", { finish: 2 }],
  23: ["D33 C33 C39 D34 C128 C71 C72", { finish: 5, next: 24 }],
  24: ["D35 C71 C72 C73 C74", { finish: 1, next: 16 }],
  25: ["D36 C34 C129 D37 C52", { finish: 4 }],
  26: ["D38 C33 C38 C79 C80", { finish: 3, next: 27 }],
  27: ["D39 C75 C76 C78 C81"],
  28: ["D42 C33 C38 C83 D43 C84 C85", { finish: 5 }],
  29: ["D44 C34 C56 D45 C95", { finish: 4 }],
  30: ["D46 C87 D47 C7 D48 C8 D49 C100 C9 C6 C101", { finish: 7, next: 37 }],
  31: ["D10 C35 D11 C86", { finish: 4 }],
  32: ["D10 C87 C88 D12 C89 C90", { finish: 3 }],
  33: ["D52 C34 C53 D53 C91 C92", { finish: 5 }],
  34: ["D54 C34 C54 D55 C93", { finish: 5 }],
  35: ["D56 C34 C55 D57 C94", { finish: 5 }],
  36: ["D60 C30 C108 D61 C109", { finish: 5 }],
  37: ["D50 C11 D51 C12 D58 C88 C102 C89 D59 C103 C104 C105 C106 C107 C13", { finish: 6, next: 3 }],
  38: ["D62 C87 C110 C111 D63 C120", { finish: 6 }],
  39: ["D66 C121 D67 C122", { finish: 1 }],
};

const rows = Object.entries(guides).flatMap(([guide, [steps, { finish, next, atLogin, numbers, checks } = {}]]) =>
  steps.split(" ").map((code, i, all): SysGuideRow => {
    const step = numbers?.[i] ?? i + 1;
    return {
      guide: Number(guide),
      step,
      type: code.startsWith("D") ? GuideActionType.ShowDialog : GuideActionType.ClickButton,
      stepId: Number(code.slice(1)),
      finish: step === finish ? 1 : undefined,
      nextGuide: i === all.length - 1 ? next : undefined,
      reLoginFlag: atLogin?.includes(step) ? 1 : undefined,
      clickCheck: checks?.[step],
    };
  }),
);

/** The way back to the line-up for who takes up its guide at the login. It comes before the first step, and shares its number. */
const toLineUp: SysGuideRow = { guide: 37, step: 1, type: GuideActionType.ClickButton, stepId: 87, reLoginFlag: 1 };

export default table<SysGuideRow>("sys_guide", Object.fromEntries([toLineUp, ...rows].map((row, i) => [i + 1, row])));
