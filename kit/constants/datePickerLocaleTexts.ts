/*
 * Supplies picker texts under the keys "UA" and "RU"; any other key finds no entry.
 */
import { ruRU, ukUA, type PickersLocaleText } from "@mui/x-date-pickers/locales";

/** Texts of date and time pickers by language. English is built in. */
export const datePickerLocaleTexts: Record<string, Partial<PickersLocaleText>> = {
  UA: {
    ...ukUA.components.MuiLocalizationProvider.defaultProps.localeText,
    // Placed after the spread, these override the library's placeholders. The year repeats its
    // letter per digit: 4 digits give "РРРР".
    fieldYearPlaceholder: ({ digitAmount }) => "Р".repeat(digitAmount),
    fieldDayPlaceholder: () => "ДД",
    fieldWeekDayPlaceholder: ({ contentType }) => (contentType === "letter" ? "НННН" : "НН"),
    fieldHoursPlaceholder: () => "гд",
    fieldMinutesPlaceholder: () => "хв",
    fieldSecondsPlaceholder: () => "ск",
    fieldMeridiemPlaceholder: () => "пп",
  },
  RU: ruRU.components.MuiLocalizationProvider.defaultProps.localeText,
};
