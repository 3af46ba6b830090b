import { FormRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { PersonResultsBox } from "#features/tokens/public.ts";
import { resultsNames } from "../names.ts";
import { opensResults, type PersonBoxProps, type PersonSurveyResult } from "./lists.ts";

const texts = "surveys:components.simpleListBox.result";

/** The forms that somebody has filled in. */
export function SurveysResultsBox({ results, title, returnTo, returnToTitle, ...box }: PersonBoxProps<PersonSurveyResult>) {
  const { t } = useTranslation("surveys");
  const opens = useCan()(opensResults);
  return (
    <PersonResultsBox
      {...box}
      title={title ?? t(`${texts}.title.results`)}
      results={results}
      showAll={t(`${texts}.buttons.showFullList`)}
      rowOf={({ id, survey }) => ({
        icon: FormRegular,
        text: survey?.name,
        to: opens ? `${resultsNames.address}/${id}` : undefined,
        returnTo,
        returnToTitle,
      })}
    />
  );
}
