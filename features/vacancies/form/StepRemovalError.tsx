/*
 * Opens a dialog when the server rejects the `steps` field after the user removed steps that the
 * stored vacancy still has. It renders nothing itself and reacts to each new response of the
 * vacancies store. The removed steps are found by comparing the stored vacancy with the current
 * form values.
 */
import { useEffect, useEffectEvent } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { escapeMarkdown } from "#kit/markdown/safety.ts";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { vacancies, type VacancyEntry } from "../store.ts";
import type { StepValues } from "./values.ts";

const texts = "vacancies:components.stepsField.activeCandidateStep";

/** Explains that steps cannot be removed while there are candidates on them. */
export function StepRemovalError({ of: { vacancySteps } }: { of: VacancyEntry }) {
  const { t } = useTranslation("vacancies");
  const { getValues } = useFormContext();
  const { alert } = useModalManager();
  const { response } = vacancies.hooks.useResponse();
  // An effect event reads the latest form values and vacancy without making them dependencies of
  // the effect.
  const explain = useEffectEvent(() => {
    const remaining: StepValues[] = getValues("steps");
    const stored = vacancySteps ?? [];
    // With A, B and C stored and A and C left in the form, this gives B. Steps that were only
    // added do not appear here.
    const removed = stored.filter(({ stepId }) => !remaining.some((step) => step.stepId === stepId));
    const hasStepsError = response?.type === "error" && !!response.data?.fields?.steps;
    // An error on `steps` without a removed step has another cause, so this explanation would not
    // fit.
    if (!hasStepsError || !removed.length) return;
    // Names go into Markdown text, where characters such as `*` would otherwise act as formatting.
    // The HTML escaping of i18next is switched off below, so that names are not escaped twice.
    const steps = removed.map(({ step }) => escapeMarkdown(step?.name ?? "")).join(", ");
    alert({
      title: t(`${texts}.title`),
      message: (
        <MarkdownViewer
          text={`${t(`${texts}.message`, { steps, interpolation: { escapeValue: false } })}\n\n${t(`${texts}.description`)}`}
        />
      ),
    });
  });
  // Depends on the response alone, so editing the steps afterwards does not open the dialog again.
  useEffect(() => explain(), [response]);
  return null;
}
