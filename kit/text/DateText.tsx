import { DateTimeText, type DateTimeTextProps } from "./DateTimeText.tsx";
import { fullDate } from "./moments.ts";

/** Date without time. */
export const DateText = (props: DateTimeTextProps) => <DateTimeText format={fullDate} {...props} />;
