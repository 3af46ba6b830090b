import i18next from "i18next";
import { daySpan } from "#common/daySpan.ts";

/** The days from one "yyyy-MM-dd" to another as the reader's language writes them. */
export const writeDaySpan = (first: string, last: string): string => daySpan(i18next.language, first, last);
