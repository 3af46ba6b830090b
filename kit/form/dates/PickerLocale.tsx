import { AdapterLuxon } from "@mui/x-date-pickers/AdapterLuxon";
import { LocalizationProvider } from "@mui/x-date-pickers/LocalizationProvider";
import type { ReactNode } from "react";
import { languageOptions } from "#core/i18n/languages.ts";
import { datePickerLocaleTexts } from "../../constants/datePickerLocaleTexts.ts";
import { useDateLocale } from "../../text/useDateLocale.ts";

const formats = { fullDate: "dd/MM/yyyy", keyboardDate: "dd/MM/yyyy", keyboardDateTime24h: "dd/MM/yyyy HH:mm" };

/** Pickers speak the user's language and write dates the same way everywhere. */
export function PickerLocale({ children }: { children: ReactNode }) {
  const locale = useDateLocale();
  const code = languageOptions.find(({ date }) => date === locale)?.code ?? "";
  return (
    <LocalizationProvider dateAdapter={AdapterLuxon} adapterLocale={locale} dateFormats={formats} localeText={datePickerLocaleTexts[code]}>
      {children}
    </LocalizationProvider>
  );
}
