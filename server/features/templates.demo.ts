/*
 * Stores the demo templates for messages to candidates and returns their ids in the order of the
 * list.
 */
import { template, type Template } from "#common/records/template.ts";
import type { Demo } from "../demo/demo.ts";

/**
 * The texts are Markdown with placeholders in double braces, so blank lines separate paragraphs
 * and must stay. The last entry sets a status, which makes it the archived example; the others
 * leave theirs to the store.
 */
const demoTemplates: Partial<Template>[] = [
  {
    name: "Invitation to an interview",
    text: "Hello {{Name}},\n\nthank you for your application. We would like to get to know you in a **video call of 45 minutes**.\n\nWhich of these days suits you?\n\n- Tuesday after 14:00\n- Thursday before noon",
    note: "Change the days before you send it.",
  },
  {
    name: "Запрошення на співбесіду",
    text: "Вітаємо, {{Name}}!\n\nДякуємо за відгук на вакансію. Запрошуємо вас на відеодзвінок, він триватиме **45 хвилин**.\n\nКоли вам буде зручно поговорити?",
  },
  { name: "Test task", text: "Hello {{Name}},\n\nhere is the task that we spoke about. Take *three hours at most*; we value your time." },
  { name: "Offer", text: "Dear {{FullName}},\n\nwe are happy to offer you the position. All conditions are in the attached document." },
  {
    name: "Kind refusal",
    text: "Dear {{FullName}},\n\nthank you for the time that you gave us. This time we chose somebody else. May we write to you when a similar position opens?",
  },
  {
    name: "Welcome before the first day",
    text: "Hello {{Name}},\n\nwe look forward to Monday! Come at **10:00** and ask for your mentor at the reception.",
  },
  {
    name: "Invitation to the office opening",
    text: "Hello {{Name}},\n\nour office in Warsaw opens its doors. Join us!",
    status: "archived",
  },
];

/**
 * The records are inserted in the order of the list, so the position of an entry also decides the
 * position of its id in the result.
 */
export const fillTemplates = ({ store }: Demo) => demoTemplates.map((values) => store.insert(template, values));
