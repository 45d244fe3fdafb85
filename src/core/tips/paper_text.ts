/** What bright colours for dark ground become on paper. */
const onPaper: Record<string, string> = { "#ffffff": "#a03604", "#ffe9c0": "#a03604", "#90ff5f": "#2c611c" };

/** Rich text that was made for dark ground, as it can be read on paper: without edges, in ink. */
export const paperText = (text: string): string =>
  text.replace(/<\/?outline[^>]*>/g, "").replace(/(<color=)(#\w{6})/g, (_, tag: string, color: string) => tag + (onPaper[color] ?? color));
