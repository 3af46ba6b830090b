import { useTranslation } from "react-i18next";
import { InitialsAvatar } from "#features/files/public.ts";
import { FaceLine } from "#kit/list/FaceLine.tsx";
import type { ResultEntry } from "../store.ts";
import { respondentOf } from "./rules.ts";

export function Face(result: ResultEntry) {
  const person = respondentOf(result);
  return <InitialsAvatar text={person?.name ?? "?"} fileId={person?.avatar} />;
}

/** Nobody knows any more whose result it is when the person is gone. */
export function RespondentName(result: ResultEntry) {
  const { t } = useTranslation("quizzes.results");
  return respondentOf(result)?.name ?? <i className="font-medium">{t("quizzes.results:pages.list.columnContent.unknown")}</i>;
}

/** Who took a test, with a face and what else tells people apart. */
export const Respondent = (result: ResultEntry) => (
  <FaceLine
    face={<Face {...result} />}
    name={<RespondentName {...result} />}
    second={result.candidate ? result.candidate.email : result.user?.position?.name}
  />
);
