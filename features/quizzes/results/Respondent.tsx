import { useTranslation } from "react-i18next";
import { InitialsAvatar } from "#features/files/public.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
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
export function Respondent(result: ResultEntry) {
  const second = result.candidate ? result.candidate.email : result.user?.position?.name;
  return (
    <span className="flex min-w-0 items-center gap-2.5">
      <Face {...result} />
      <span className="min-w-0">
        <OverflowText className="leading-4 font-semibold text-ink">
          <RespondentName {...result} />
        </OverflowText>
        {second && <OverflowText className="text-xs text-muted">{second}</OverflowText>}
      </span>
    </span>
  );
}
