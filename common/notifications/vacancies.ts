import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

/** Returns the key of the texts for a vacancy's new state. */
const stateTexts = ({ isPublished }: { isPublished: boolean }) => (isPublished ? "published" : "unpublished");

/** Sent when a vacancy is published or removed from the career page. */
export const vacancyPublished = declareNotification<{ id: Id; name: string; isPublished: boolean }>(
  "vacancies:common.notification.isPublished",
  {
    translationKey: "vacancies:notices.publication",
    linkTo: ({ id }) => `/vacancies/${id}`,
    lines: (data) => [data.name, { text: `${stateTexts(data)}.title` }],
    messageTextsKey: stateTexts,
    isOffByDefault: true,
  },
);

export type CareerChange = "activated" | "deactivated" | "descriptionChanged";

/** Sent when the settings of the career page change. */
export const careerPageChanged = declareNotification<{ settings: CareerChange[] }>("vacancies:common.notification.updateCareer", {
  icon: "site",
  translationKey: "vacancies:notices.careerPage",
  linkTo({ settings: changes }, can) {
    if (can("settings.modules.write")) return "/settings/career.general";
    return changes.includes("deactivated") ? undefined : "/x/career";
  },
  lines: ({ settings: changes }) => [{ text: changes }],
  isOffByDefault: true,
});
