/*
 * Shows a short or full list of a person's evaluation runs, each with its status. The runs are
 * sorted first, then cut to the row limit, and then turned into rows that link to the run if the
 * viewer may open it.
 */
import Button from "@mui/material/Button";
import { useTranslation } from "react-i18next";
import { useAuth } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { surveyEvaluationResultStatusIcons, surveyTypeIcons } from "../constants.tsx";
import { runsNames } from "../names.ts";
import { canOpenRun } from "../permissions.ts";
import { runsInOrder, type PersonBoxProps, type PersonRun } from "./lists.ts";

const texts = "surveys:components.evaluationSimpleListBox.result";

/** Lists the evaluation runs of a person. Those that need a review come first. */
export function SurveysEvaluationResultsBox(props: PersonBoxProps<PersonRun>) {
  // The row limit applies only while `fullList` is false, and is 3 unless the caller sets
  // `hiddenSize`.
  const { results, title, status, fullList = false, hiddenSize: maxCount = 3, returnTo, returnToTitle, onShowMore } = props;
  const { t } = useTranslation("surveys");
  const viewer = useAuth();
  // Sorting must come before the cut. With five runs and the last one in review, that run moves to
  // the top and stays among the three rows shown. Cutting first would drop it.
  const runs = runsInOrder(results);
  return (
    <InfoBox
      title={title ?? t(`${texts}.title`)}
      status={status}
      list={(fullList ? runs : runs.slice(0, maxCount)).map((run) => {
        const statusIcon = (
          <ActionIcon
            key="status"
            {...surveyEvaluationResultStatusIcons[run.status]}
            title={t(`surveys:constants.evaluationResultStatus.${run.status}`)}
          />
        );
        // The status icon appears in both cases: next to the arrow of a link, or as the row's only
        // action when the viewer may not open the run.
        return {
          id: run.id,
          icon: <ActionIcon icon={surveyTypeIcons.evaluation} color="blue" />,
          text: run.name,
          ...(canOpenRun(run, viewer)
            ? { to: `${runsNames.url}/${run.id}`, nearArrowIcon: statusIcon, returnTo, returnToTitle }
            : { actions: [statusIcon] }),
        };
      })}
      footer={
        !fullList &&
        onShowMore && (
          <Button variant="outlined" fullWidth onClick={onShowMore}>
            {t(`${texts}.buttons.showFullList`)}
          </Button>
        )
      }
    />
  );
}
