import { platform, type Platform } from "#common/records/platform.ts";
import { declareDictionary } from "#kit/dictionary/dictionary.ts";

const counts = ["candidates_vacancies.count", "linked_vacancies.count"];

export const platforms = declareDictionary<Platform>({
  key: "platforms",
  one: "Platform",
  many: "Platforms",
  record: platform,
  module: "recruiting",
  relations: { list: counts, item: counts },
  keepsList: true,
});
