import { localRecords } from "#kit/select/localRecords.ts";
import { recordPickers } from "#kit/select/recordPickers.tsx";
import { useLanguagesList } from "./languages.ts";

export const languagesPickers = recordPickers({
  texts: "languages:components",
  one: "languages",
  many: "languages",
  hooks: localRecords(() => useLanguagesList().list),
});
