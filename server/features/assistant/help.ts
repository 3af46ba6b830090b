import type { LanguageCode } from "#common/api.ts";
import type { Task } from "./task.ts";
import { assessments } from "./tasks/assessments.ts";
import { company } from "./tasks/company.ts";
import { hiring } from "./tasks/hiring.ts";
import { personal } from "./tasks/personal.ts";
import { people } from "./tasks/people.ts";
import { time } from "./tasks/time.ts";

/** All tasks that the assistant knows. */
export const help: readonly Task[] = [...people, ...hiring, ...time, ...assessments, ...company, ...personal];

/** Response without a matching task, followed by suggestions. */
export const noAnswer: Record<LanguageCode, string> = {
  en: "I do not know that yet. You can ask me, for example:",
  ua: "Цього я поки не знаю. Можете запитати, наприклад:",
  ru: "Этого я пока не знаю. Можете спросить, например:",
};
