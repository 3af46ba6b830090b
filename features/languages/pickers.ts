import { localRecords } from "#kit/select/localRecords.ts";
import { recordPickers } from "#kit/select/recordPickers.tsx";
import { useLanguagesList } from "./languages.ts";

export const languagesPickers = recordPickers({
  texts: "languages:components",
  // default names of the form fields for one and for several languages
  one: "languages",
  many: "languages",
  hooks: localRecords(() => useLanguagesList().list),
});
