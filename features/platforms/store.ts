import { platform } from "#common/records/platform.ts";
import { declareSection } from "#kit/section/section.ts";

const counts = ["candidates_vacancies.count", "linked_vacancies.count"];

export const platforms = declareSection({
  key: "platforms",
  record: platform,
  module: "recruiting",
  requestRelations: { list: counts, item: counts },
  skipsListReload: true,
  savedAs: "platforms.common",
});
