/** The names of the task screen's tabs, white so that the tab can tint them. */
import { atlas } from "#content/art/api";
import { lettering } from "#content/art/kit";
import { picture } from "#content/art/paint";

const name = (text: string) => picture(160, 52, lettering(text, { x: 80, y: 39, size: 36, fill: "#ffffff", edge: "#2a1710", line: 3 }));

export default atlas("ui/task/atlas/task", { txt_task_txt04: name("日常任务"), txt_task_txt05: name("周常任务") });
