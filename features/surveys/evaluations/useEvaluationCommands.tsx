/*
 * Builds the menu items that switch an evaluation on or off and start it for an employee or a
 * candidate. The hook prepares permissions, store access and the modal once, then returns a
 * function that is called with each evaluation. After a change, `context` decides what is loaded
 * again: the whole list or the single evaluation.
 */
import {
  CheckmarkCircleRegular,
  PersonArrowRightRegular,
  PersonRegular,
  PersonSearchRegular,
  ProhibitedRegular,
} from "@fluentui/react-icons";
import { Suspense, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { SurveyEvaluateeField } from "#common/records/surveyEvaluation.ts";
import { lazyNamed } from "#core/lazy.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useAppStore } from "#core/state/hooks.ts";
import type { ActionsMenuItem } from "#kit/menu/types.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { surveyEvaluations, type SurveyEvaluationEntry } from "../store.ts";

/**
 * The modal's code is loaded when it is first rendered, so menus that are merely shown do not need
 * it. This is why it is wrapped in `Suspense` below.
 */
const SurveysEvaluationAssignModal = lazyNamed(() => import("./assign/SurveysEvaluationAssignModal.tsx"), "SurveysEvaluationAssignModal");
const texts = "surveys:modals.evaluationAssign";

/** Returns the actions for an evaluation besides the common ones: disabling it and starting it for a person. */
export function useEvaluationCommands(context: "list" | "page"): (evaluation: SurveyEvaluationEntry) => ActionsMenuItem[] {
  const { t } = useTranslation("surveys");
  const { can } = useAuth();
  const store = useAppStore();
  const { open } = useModalManager();
  const { update, load } = surveyEvaluations.hooks.useOperations();

  // Memoizes the returned function, so that callers can use it as a dependency of their own
  // columns or callbacks.
  return useMemo(() => {
    const text = (name: string) => t(`surveys:components.actionMenu.title.${name}`);
    // On a page only the evaluation with this id is loaded; in a list the id is not used.
    const reload = (id: string) => void (context === "list" ? surveyEvaluations.hooks.useList.load(store) : load(id));
    const [canAssignUser, canAssignCandidate] = [can("surveys.evaluation.user.assign"), can("surveys.evaluation.candidate.assign")];

    // Opens the modal for one evaluation. `evaluable` says which field of the run the chosen
    // person belongs to, and `onAssigned` refreshes the view the menu was opened from.
    const assign = (evaluationId: string, evaluable: SurveyEvaluateeField) =>
      void open({
        id: "evaluation-assign-modal",
        title: t(`${texts}.title`),
        component: (
          <Suspense fallback={<div className="h-40" />}>
            <SurveysEvaluationAssignModal {...{ evaluationId, evaluable }} onAssigned={() => reload(evaluationId)} />
          </Suspense>
        ),
        buttons: formButtons(t(`${texts}.button.cancel`), t(`${texts}.button.submit`)),
      });

    return ({ id, status }) => {
      // Statuses other than "disable" count as active, including those of older evaluations. Such
      // an evaluation therefore offers "disable" and can be assigned.
      const isActive = status !== "disable";
      return [
        { type: "divider" },
        {
          type: "action",
          text: text(isActive ? "disable" : "enable"),
          icon: isActive ? <ProhibitedRegular /> : <CheckmarkCircleRegular />,
          show: can("surveys.evaluation.write"),
          // Reloads only after `update` has returned a truthy result. On a page, nothing more is
          // loaded here after the update.
          async action() {
            // reloads the list, since the evaluation may have another position in it now
            if ((await update(id, { status: isActive ? "disable" : "enable" })) && context === "list") reload(id);
          },
        },
        { type: "divider" },
        {
          type: "submenu",
          text: text("assign"),
          icon: <PersonArrowRightRegular />,
          show: isActive && (canAssignUser || canAssignCandidate),
          submenu: [
            {
              type: "action",
              text: text("evaluateUser"),
              icon: <PersonRegular />,
              show: canAssignUser,
              // Uses the same permission as the submenu's condition, so the submenu is never shown
              // without at least one visible entry.
              action: () => assign(id, "evaluatee"),
            },
            {
              type: "action",
              text: text("evaluateCandidate"),
              icon: <PersonSearchRegular />,
              show: canAssignCandidate,
              action: () => assign(id, "evaluatee_candidate"),
            },
          ],
        },
      ];
    };
  }, [t, context, can, load, store, open, update]);
}
