import i18next from "i18next";
import { daySpan } from "#common/daySpan.ts";

/** Formats a period from one "yyyy-MM-dd" to another in the user's language. */
export const formatDaySpan = (first: string, last: string): string => daySpan(i18next.language, first, last);
