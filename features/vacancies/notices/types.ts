/** What notices carry, by the names under which they come. */
export const isPublished = "vacancies:common.notification.isPublished";
export type Publication = { id: string; name: string; isPublished: boolean };

export const updateCareer = "vacancies:common.notification.updateCareer";
export type CareerUpdate = { settings: ("activated" | "deactivated" | "descriptionChanged")[] };

export const stateOf = (data: Publication) => (data.isPublished ? "published" : "unpublished");
