import { FlashRegular, TextDescriptionRegular } from "@fluentui/react-icons";
import type { ReactElement } from "react";
import { useTranslation } from "react-i18next";
import { AutomationsInfo } from "#features/automations/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useModalOperations } from "#kit/modal/ModalManagerContext.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import type { VacancyEntry } from "../store.ts";

type VacancyStep = NonNullable<VacancyEntry["vacancySteps"]>[number];
const texts = "vacancies:components.stepsVerticalViewBox";

/** The stages that candidates pass, with what is said and done on each. */
export function StepsBox({ steps }: { steps: VacancyStep[] }) {
  const { t } = useTranslation(["vacancies", "automations"]);
  return (
    <CardBox title={t(`${texts}.title.steps`)}>
      <ol className="flex flex-col">
        {steps
          .toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0))
          .map((step) => (
            <Stage key={step.id} {...step} />
          ))}
      </ol>
    </CardBox>
  );
}

function Stage({ step, description, automations }: VacancyStep) {
  const { t } = useTranslation("vacancies");
  const { open } = useModalOperations();
  const text = description || step?.note;
  const isOwn = !!automations?.length;
  const shown = isOwn ? automations : (step?.automations ?? []);
  const color = step?.color === "no_color" ? "gray" : step?.color;
  const button = (name: string, icon: ReactElement, component: ReactElement) => (
    <TooltipIconButton
      title={t(`${texts}.tooltip.${name}`)}
      buttonProps={{ className: "-mx-2 first-of-type:ml-0 last:-mr-1.5" }}
      onClick={() => open({ title: step?.name, component: <div className="px-5 pb-5">{component}</div>, dialogProps: { fullWidth: true } })}
    >
      {icon}
    </TooltipIconButton>
  );
  return (
    <li className="relative flex min-h-9 items-center gap-3 not-last:after:absolute not-last:after:top-[calc(50%+9px)] not-last:after:left-[4.5px] not-last:after:h-[calc(100%-18px)] not-last:after:w-px not-last:after:bg-line">
      <i className="size-2.5 flex-none rounded-full" style={{ background: `var(--${color}-mark)` }} />
      <OverflowText component="span" className="min-w-0 flex-1 text-ink">
        {step?.name}
      </OverflowText>
      {text && button("description", <TextDescriptionRegular fontSize={16} />, <MarkdownViewer text={text} />)}
      {shown.length > 0 &&
        button("automations", <FlashRegular fontSize={16} />, <AutomationsInfo automations={shown} isVacancyStepAutomations={isOwn} />)}
    </li>
  );
}
