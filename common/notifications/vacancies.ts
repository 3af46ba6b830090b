import type { Id } from "../api.ts";
import { declareNotification } from "../notification.ts";

const stateOf = ({ isPublished }: { isPublished: boolean }) => (isPublished ? "published" : "unpublished");

/** Sent when a vacancy is published or removed from the career page. */
export const vacancyPublished = declareNotification<{ id: Id; name: string; isPublished: boolean }>(
  "vacancies:common.notification.isPublished",
  {
    translationKey: "vacancies:notices.publication",
    linkTo: ({ id }) => `/vacancies/${id}`,
    lines: (data) => [data.name, { text: `${stateOf(data)}.title` }],
    messageTexts: stateOf,
    isOffByDefault: true,
  },
);

export type CareerChange = "activated" | "deactivated" | "descriptionChanged";

/** Sent when the settings of the career page change. */
export const careerPageChanged = declareNotification<{ settings: CareerChange[] }>("vacancies:common.notification.updateCareer", {
  icon: "site",
  translationKey: "vacancies:notices.careerPage",
  linkTo({ settings }, can) {
    if (can("settings.modules.write")) return "/settings/career.general";
    return settings.includes("deactivated") ? undefined : "/x/career";
  },
  lines: ({ settings }) => [{ text: settings }],
  isOffByDefault: true,
});
