/*
 * Builds the menu items for the respondents of one run. The hook collects permissions, navigation
 * and the copy function once and returns a memoized function, which the table calls with each
 * respondent. Both items are part of every result, and `show` tells which of them apply.
 */
import { ClipboardCheckmarkRegular, LinkRegular } from "@fluentui/react-icons";
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { surveyLinks, useCopyLink } from "#features/tokens/public.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { useLatest } from "#kit/select/useLatest.ts";
import { canRateRun } from "../../permissions.ts";
import type { SurveyEvaluationResultEntry } from "../../store.ts";

type Respondent = NonNullable<SurveyEvaluationResultEntry["respondents"]>[number];

/** Returns the actions for a respondent: copying the link or rating the answers. */
export function useRespondentCommands(run: SurveyEvaluationResultEntry, returnState: ReturnState) {
  const { t } = useTranslation("surveys");
  const { can, id: viewerId } = useAuth();
  const copy = useCopyLink(surveyLinks);
  const navigate = useNavigate();
  // Callers may pass a new object on each render. Reading it through this holder keeps the
  // returned function stable and still navigates with the newest state.
  const latestReturnState = useLatest(returnState);

  return useCallback(
    ({ id, status, survey, surveyResult }: Respondent): ActionsMenuItem[] => {
      // the form can have links for other runs too
      const link = survey?.tokens?.find(
        ({ payload }) => payload?.evaluation_result_id === run.id && payload.evaluation_result_respondent_id === id,
      );
      // The two items exclude each other: copying needs the status "assigned", rating needs
      // "inReview". With other statuses neither is shown.
      return [
        {
          type: "action",
          text: t("surveys:components.actionMenu.title.copyLink"),
          icon: <LinkRegular />,
          show:
            !!link &&
            status === "assigned" &&
            can({ required: ["surveys.evaluation.user.assign", "surveys.evaluation.candidate.assign"], compare: "some" }),
          // Repeats the check of `show`, because the type of `link` still includes undefined here.
          action: () => link && copy(link),
        },
        {
          type: "action",
          text: t("surveys:components.actionMenu.title.verify"),
          icon: <ClipboardCheckmarkRegular />,
          show: !!surveyResult && status === "inReview" && canRateRun(run, { id: viewerId, can }),
          // The assertion relies on `show`, which requires a result. Loosening that condition
          // means handling a missing result here.
          action: () => navigate(`/forms/results/${surveyResult!.id}/verify`, { state: latestReturnState.current }),
        },
      ];
    },
    [t, can, viewerId, run, navigate, latestReturnState, copy],
  );
}
