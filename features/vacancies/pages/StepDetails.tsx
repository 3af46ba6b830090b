/*
 * Offers up to two icon buttons for a step of a vacancy, each opening a modal with the step's name
 * as title. The vacancy's own description and automations take precedence, and those of the
 * underlying step fill in where they are missing. With neither text nor automations, nothing is
 * rendered.
 */
import { FlashRegular, TextDescriptionRegular } from "@fluentui/react-icons";
import { Suspense, type ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { lazyNamed } from "#core/lazy.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import type { VacancyEntry } from "../store.ts";

// loaded on demand, so that lists that only show the status of vacancies do not load the automation editor
const AutomationsInfo = lazyNamed(() => import("#features/automations/public.ts"), "AutomationsInfo");

/**
 * One element of the vacancy's list, with null and undefined removed from the list's type first.
 */
export type VacancyStepEntry = NonNullable<VacancyEntry["vacancySteps"]>[number];
const texts = "vacancies:components.stepsVerticalViewBox";

/** Shows buttons that open the description and the automations of a vacancy's step, if it has any. */
export function StepDetails({ of: { step, description, automations }, className }: { of: VacancyStepEntry; className?: string }) {
  const { t } = useTranslation(["vacancies", "automations"]);
  const { open } = useModalManager();
  // An empty description also falls back to the note, because || is used and not ??.
  const text = description || step?.note;
  // An empty array counts as having no own automations, so the step's are shown. The flag goes on
  // to AutomationsInfo, which could not tell the two sources apart from the list alone.
  const isOwn = !!automations?.length;
  const shownAutomations = isOwn ? automations : (step?.automations ?? []);
  // The Suspense boundary sits inside the modal, so while the lazy content loads, the placeholder
  // appears there and the page around the button stays in place.
  const button = (name: string, icon: ReactElement, component: ReactElement) => (
    <TooltipIconButton
      title={t(`${texts}.tooltip.${name}`)}
      buttonProps={{ className }}
      onClick={() =>
        open({
          title: step?.name,
          component: (
            <Suspense fallback={<div className="h-20" />}>
              <div className="px-5 pb-5">{component}</div>
            </Suspense>
          ),
          dialogProps: { fullWidth: true },
        })
      }
    >
      {icon}
    </TooltipIconButton>
  );
  return (
    <>
      {text && button("description", <TextDescriptionRegular fontSize={16} />, <MarkdownViewer text={text} />)}
      {shownAutomations.length > 0 &&
        button(
          "automations",
          <FlashRegular fontSize={16} />,
          <AutomationsInfo automations={shownAutomations} isVacancyStepAutomations={isOwn} />,
        )}
    </>
  );
}
