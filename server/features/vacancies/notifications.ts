/*
 * Announces two kinds of events to people who can read vacancies: a vacancy being published or
 * withdrawn, and a change of the career page, which also goes to a chat. The first works on a
 * completed change of a record, the second on changed settings through the `afterChanges` hook.
 * Both stay silent if nothing relevant differs.
 */
import { careerPageChanged, vacancyPublished, type CareerChange } from "#common/notifications/vacancies.ts";
import { flag, text } from "#common/record.ts";
import type { vacancy } from "#common/records/vacancy.ts";
import type { Call } from "../../engine/call.ts";
import { chatSettings, notifyChat } from "../../engine/chat.ts";
import type { Context } from "../../engine/context.ts";
import type { Setting, SettingChange } from "../../engine/feature.ts";
import { translate } from "../../engine/messages/index.ts";
import { createNotifier } from "../../engine/notifications.ts";
import type { CompletedChange } from "../../engine/resource.ts";

const canReadVacancies = (_: unknown, { person }: Context) => person.can("vacancies.module.read");
const publicationNotifier = createNotifier(vacancyPublished, canReadVacancies);
const careerPageNotifier = createNotifier(careerPageChanged, canReadVacancies);

export function notifyOfPublication(call: Call, { id, before, change }: CompletedChange<typeof vacancy>): void {
  const isDeleted = !change;
  if (isDeleted) return;
  const wasPublished = before?.isPublished ?? false;
  // Later spreads win: defaults, then the record before, then the change. A change of only the
  // name thus keeps the stored `isPublished` and sends nothing.
  const { isPublished, name } = { isPublished: false, name: "", ...before, ...change.values };
  // Withdrawing a vacancy is sent as well, with `isPublished` false.
  if (isPublished !== wasPublished) publicationNotifier.sendToAll(call, { id, name, isPublished });
}

const messages = {
  activated: { en: "The career page is on", ua: "Кар’єрну сторінку ввімкнено", ru: "Карьерная страница включена" },
  deactivated: { en: "The career page is off", ua: "Кар’єрну сторінку вимкнено", ru: "Карьерная страница отключена" },
  descriptionChanged: {
    en: "The description of the career page has changed",
    ua: "Опис кар’єрної сторінки змінено",
    ru: "Описание карьерной страницы изменено",
  },
};

export const careerKeys = {
  isActive: "vacancies.career.general.pageIsActive",
  description: "vacancies.career.general.careerDescription",
} as const;
const chatKeys = { enabled: "vacancies.career.discord.notifications.assigned", webhook: "vacancies.career.discord.webhook.url" };

function notifyOfCareerPage(call: Call, changes: SettingChange[]): void {
  const settings = changes.flatMap(({ key, value, before }): CareerChange[] => {
    // The description counts as changed by being in `changes` at all; its values are not compared
    // here.
    if (key === careerKeys.description) return ["descriptionChanged"];
    // a page whose setting was never saved is off
    const [isActive, wasActive] = [value === "true", before === "true"];
    // Saving "false" for a setting that had no value is no change, since both count as off.
    if (isActive === wasActive) return [];
    return [isActive ? "activated" : "deactivated"];
  });
  if (settings.length === 0) return;
  careerPageNotifier.sendToAll(call, { settings });
  // Several changes become one message, such as "The career page is off. The description of the
  // career page has changed", in the language of the call.
  notifyChat(call, chatKeys, () => settings.map((change) => translate(call.language, messages[change])).join(". "));
}

/**
 * Both page settings share this hook, which takes a list, so saving them together sends one
 * notification.
 */
const general: Pick<Setting, "write" | "afterChanges"> = { write: ["settings.modules.write"], afterChanges: notifyOfCareerPage };

export const careerSettings: Record<string, Setting> = {
  [careerKeys.isActive]: { ...general, field: flag() },
  [careerKeys.description]: { ...general, field: text({ max: 5000 }) },
  ...chatSettings(chatKeys),
};
