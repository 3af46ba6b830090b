import { DateTimeText, type DateTimeTextProps } from "./DateTimeText.tsx";
import { fullDate } from "./dates.ts";

/** Date without time. */
export const DateText = (props: DateTimeTextProps) => <DateTimeText format={fullDate} {...props} />;
