import { isSame } from "../lib/same.ts";
import type { ListState } from "./listPart.ts";

type Question = Pick<ListState, "search" | "filters" | "orderBy" | "orderDir">;
const questionOf = ({ search, filters, orderBy, orderDir }: Question) => [search.trim(), filters, orderBy, orderDir];

/** Whether what a list holds, and be it nothing, answers what is asked now. */
export const isAnswered = (list: Question & Pick<ListState, "answered">) =>
  !!list.answered && isSame(questionOf(JSON.parse(list.answered) as Question), questionOf(list));
