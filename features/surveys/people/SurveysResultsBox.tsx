/*
 * Maps a person's survey results to the rows of the shared PersonResultsBox. It supplies texts,
 * links and the way back, while the remaining box props pass through unchanged.
 */
import { FormRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { PersonResultsBox } from "#features/tokens/public.ts";
import { resultsNames } from "../names.ts";
import { canOpenResult } from "../permissions.ts";
import type { PersonBoxProps, PersonSurveyResult } from "./lists.ts";

const texts = "surveys:components.simpleListBox.result";

/** Lists the surveys that a person has answered. */
export function SurveysResultsBox({ results, title, returnTo, returnToTitle, ...box }: PersonBoxProps<PersonSurveyResult>) {
  const { t } = useTranslation("surveys");
  const viewer = useAuth();
  // A result that the viewer may not open still gets a row, but its `to` is undefined. The survey
  // of a result can be absent, in which case the row's text is undefined too.
  return (
    <PersonResultsBox
      {...box}
      title={title ?? t(`${texts}.title.results`)}
      results={results}
      showAllCaption={t(`${texts}.buttons.showFullList`)}
      rowOf={(result) => ({
        icon: FormRegular,
        text: result.survey?.name,
        to: canOpenResult(result, viewer) ? `${resultsNames.url}/${result.id}` : undefined,
        returnTo,
        returnToTitle,
      })}
    />
  );
}
