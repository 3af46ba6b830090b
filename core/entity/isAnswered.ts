import { isSame } from "../lib/same.ts";
import type { ListState } from "./listPart.ts";

/** Lists that come whole are not searched by the service. */
type Question = Pick<ListState, "filters" | "orderBy" | "orderDir"> & Partial<Pick<ListState, "search">>;
const questionOf = ({ search = "", filters, orderBy, orderDir }: Question) => [search.trim(), filters, orderBy, orderDir];

/** Whether what a list holds, and be it nothing, answers what is asked now. */
export const isAnswered = (list: Question & Pick<ListState, "answered">) =>
  !!list.answered && isSame(questionOf(JSON.parse(list.answered) as Question), questionOf(list));
