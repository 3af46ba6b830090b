import { AdapterLuxon } from "@mui/x-date-pickers/AdapterLuxon";
import { LocalizationProvider } from "@mui/x-date-pickers/LocalizationProvider";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { languageOptions } from "#core/i18n/languages.ts";
import { datePickerLocaleTexts } from "../../constants/datePickerLocaleTexts.ts";

const formats = { fullDate: "dd/MM/yyyy", keyboardDate: "dd/MM/yyyy", keyboardDateTime24h: "dd/MM/yyyy HH:mm" };

/** Sets the language of pickers; the date format is the same in all languages. */
export function PickerLocale({ children }: { children: ReactNode }) {
  // `language` is a complete locale such as "en-GB", where weeks start on Monday; in "en", they would start on Sunday.
  const { language } = useTranslation("core").i18n;
  const code = languageOptions.find(({ iso }) => iso === language)?.code ?? "";
  return (
    <LocalizationProvider
      dateAdapter={AdapterLuxon}
      adapterLocale={language}
      dateFormats={formats}
      localeText={datePickerLocaleTexts[code]}
    >
      {children}
    </LocalizationProvider>
  );
}
