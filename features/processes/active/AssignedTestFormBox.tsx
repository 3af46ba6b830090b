import { CertificateRegular, FormRegular, OpenRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { QuizResultStatus } from "#common/records/quizResult.ts";
import type { SurveyResultReviewStatus } from "#common/records/surveyResult.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { quizResultStatusIcons } from "#features/quizzes/public.ts";
import { surveyResultReviewStatusIcons } from "#features/surveys/public.ts";
import { toCurrentOrigin } from "#core/navigation/linkHere.ts";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { StepPart } from "../StepCard.tsx";
import type { AssignTreadEntry } from "../store.ts";
import { materialOf, type Material } from "./rules.ts";

const texts = "processes:components.assignedTestFormBox";

const kinds = {
  form: { icon: FormRegular, word: "survey", at: "/forms", permission: "surveys.forms.read" },
  test: { icon: CertificateRegular, word: "quiz", at: "/tests", permission: "quizzes.tests.read" },
} as const;
type Kind = keyof typeof kinds;

const markOf = (kind: Kind, state: string) =>
  kind === "form" ? surveyResultReviewStatusIcons[state as SurveyResultReviewStatus] : quizResultStatusIcons[state as QuizResultStatus];

const open = (link: string) => window.open(toCurrentOrigin(link), "_blank", "noopener")?.focus();

type AssignedTestFormBoxProps = {
  item: AssignTreadEntry;
  /** Employee who has to answer. */
  assignedUserId: Id;
  returnTo: string;
  returnToTitle: string;
  title?: string;
};

/** Lists the forms or tests of a step with the status of their results. */
export function AssignedTestFormBox({ item, assignedUserId, returnTo, returnToTitle, title }: AssignedTestFormBoxProps) {
  const { t } = useTranslation("processes");
  const { id: viewer, can } = useAuth();
  const { show } = useSnackbarInitiator();
  const list = materialOf(item);
  if (!(item.type in kinds)) return null;
  const kind = item.type as Kind;
  if (list.length === 0)
    return (
      <StepPart title={title ?? t(`${texts}.title.${kind}`)}>
        <p className="text-muted">{t(`${texts}.message.gone.${kind}`)}</p>
      </StepPart>
    );
  const { icon, word, at, permission } = kinds[kind];

  function rowOf({ id, name, itemId, link, state }: Material): InfoBoxRow {
    const mark = state && (
      <ActionIcon key="state" {...markOf(kind, state)} title={t(`${texts}.tooltip.${word}ResultStatus.${state}`)} className="mx-1.5" />
    );
    const row = { id, icon, tooltip: t(`${texts}.tooltip.${word}Icon`), text: name };
    const more = can(permission) && { to: `${at}/${itemId}`, returnTo, returnToTitle };
    // a test that was started and closed continues with the same link
    const isOpen = link && (!state || state === "started");
    if (!isOpen) return { ...row, ...more, actions: [mark] };
    const answer = t(`${texts}.tooltip.${word}`);
    if (viewer !== assignedUserId) {
      const tell = () => void show({ message: t(`${texts}.message.linkCopied.${kind}`) }, "info");
      const copy = <CopyLinkButton key="copy" link={toCurrentOrigin(link)} tooltip={t(`${texts}.tooltip.copyLink`)} onCopy={tell} />;
      return { ...row, ...more, actions: [mark || copy] };
    }
    // without permission for the page of the form or test, the whole row opens the link
    if (!more) return { ...row, subtext: answer, onClick: () => open(link), nearArrowIcon: mark };
    const button = (
      <TooltipIconButton key="open" title={answer} onClick={() => open(link)} buttonProps={{ className: "sm:size-7" }}>
        <OpenRegular fontSize={16} />
      </TooltipIconButton>
    );
    return { ...row, ...more, actions: [mark, button] };
  }
  return (
    <StepPart title={title ?? t(`${texts}.title.${kind}`)} isList>
      <InfoRows className="grid-cols-1" list={list.map(rowOf)} />
    </StepPart>
  );
}
