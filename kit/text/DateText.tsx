import { DateTimeText, type DateTimeTextProps } from "./DateTimeText.tsx";
import { fullDate } from "./moments.ts";

/** A date without the time of day. */
export const DateText = (props: DateTimeTextProps) => <DateTimeText format={fullDate} {...props} />;
