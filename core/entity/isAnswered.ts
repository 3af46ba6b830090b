import { isSame } from "../lib/same.ts";
import type { ListState } from "./listPart.ts";

/** Completely loaded lists are not searched by the service, so they have no search. */
type Question = Pick<ListState, "filters" | "orderBy" | "orderDir"> & Partial<Pick<ListState, "search">>;
const questionOf = ({ search = "", filters, orderBy, orderDir }: Question) => [search.trim(), filters, orderBy, orderDir];

/** Checks whether the list's ids, possibly none, match its current query. */
export const isAnswered = (list: Question & Pick<ListState, "answered">) =>
  !!list.answered && isSame(questionOf(JSON.parse(list.answered) as Question), questionOf(list));
