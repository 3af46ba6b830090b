/*
 * Renders the forms or tests of one step as rows whose behavior depends on the viewer.
 * `formsOrTestsOf` supplies the entries, and `rowOf` decides for each whether it links to a page,
 * opens the answer link, offers that link for copying or just shows a status. The decision rests
 * on three things: the state of the result, whether the viewer is the assigned employee, and the
 * permission to open the page of the form or test.
 */
import { CertificateRegular, FormRegular, OpenRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { QuizResultStatus } from "#common/records/quizResult.ts";
import type { SurveyResultReviewStatus } from "#common/records/surveyResult.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { quizResultStatusIcons } from "#features/quizzes/public.ts";
import { surveyResultReviewStatusIcons } from "#features/surveys/public.ts";
import { InfoRows, type InfoBoxRow } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { StepSection } from "../StepCard.tsx";
import type { AssignTreadEntry } from "../store.ts";
import { formsOrTestsOf, type FormOrTest } from "./rules.ts";

const texts = "processes:components.assignedTestFormBox";

/**
 * The keys are the step types that this box supports. `textKey` differs from them because the
 * translations speak of "survey" and "quiz" instead of "form" and "test".
 */
const kinds = {
  form: { icon: FormRegular, textKey: "survey", path: "/forms", permission: "surveys.forms.read" },
  test: { icon: CertificateRegular, textKey: "quiz", path: "/tests", permission: "quizzes.tests.read" },
} as const;
type Kind = keyof typeof kinds;

/**
 * The state is a plain string here, because forms and tests have separate sets of states. `kind`
 * selects the matching table, so it has to belong to the same step as the state.
 */
const iconOf = (kind: Kind, state: string) =>
  kind === "form" ? surveyResultReviewStatusIcons[state as SurveyResultReviewStatus] : quizResultStatusIcons[state as QuizResultStatus];

/**
 * With "noopener" the new tab gets no reference to this page through `window.opener`.
 */
const openLink = (link: string) => void window.open(link, "_blank", "noopener");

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
  const { id: viewerId, can } = useAuth();
  const { show } = useSnackbarInitiator();
  // Runs before the check of the type, so `formsOrTestsOf` has to cope with steps of other types
  // too.
  const list = formsOrTestsOf(item);
  // other types of steps have neither forms nor tests
  if (!(item.type in kinds)) return null;
  // The check above makes this cast valid: the type is one of the keys of `kinds`.
  const kind = item.type as Kind;
  if (list.length === 0)
    return (
      <StepSection title={title ?? t(`${texts}.title.${kind}`)}>
        <p className="text-muted">{t(`${texts}.message.gone.${kind}`)}</p>
      </StepSection>
    );
  const { icon, textKey, path, permission } = kinds[kind];

  function rowOf({ id, name, itemId, link, state }: FormOrTest): InfoBoxRow {
    // Stays empty without a state, which is the case as long as there is no result.
    const badge = state && (
      <ActionIcon key="state" {...iconOf(kind, state)} title={t(`${texts}.tooltip.${textKey}ResultStatus.${state}`)} className="mx-1.5" />
    );
    const row = { id, icon, tooltip: t(`${texts}.tooltip.${textKey}Icon`), text: name };
    // Becomes false without the permission. Spreading false adds nothing, so the row then has no
    // link to the page.
    const linkProps = can(permission) && { to: `${path}/${itemId}`, returnTo, returnToTitle };
    // a test without a result can be started, and a started one continued, with the same link
    const canAnswer = link && (!state || state === "started");
    // Without a link, or with a state other than "started", there is nothing left to answer. The
    // row shows the badge and at most links to the page.
    if (!canAnswer) return { ...row, ...linkProps, actions: [badge] };
    const answerLabel = t(`${texts}.tooltip.${textKey}`);
    // Other viewers cannot answer for the employee here, but can copy the link to pass it on. The
    // copy button appears only while there is no state; a started test shows its badge instead.
    if (viewerId !== assignedUserId) {
      const showCopied = () => void show({ message: t(`${texts}.message.linkCopied.${kind}`) }, "info");
      const copyButton = <CopyLinkButton key="copy" link={link} tooltip={t(`${texts}.tooltip.copyLink`)} onCopy={showCopied} />;
      return { ...row, ...linkProps, actions: [badge || copyButton] };
    }
    // without permission for the page of the form or test, the whole row opens the link
    if (!linkProps) return { ...row, subtext: answerLabel, onClick: () => openLink(link), nearArrowIcon: badge };
    // With the permission, a click on the row leads to the page of the form or test, so the answer
    // link needs a button of its own.
    const button = (
      <TooltipIconButton key="open" title={answerLabel} onClick={() => openLink(link)} buttonProps={{ className: "sm:size-7" }}>
        <OpenRegular fontSize={16} />
      </TooltipIconButton>
    );
    return { ...row, ...linkProps, actions: [badge, button] };
  }
  return (
    <StepSection title={title ?? t(`${texts}.title.${kind}`)} isList>
      <InfoRows className="grid-cols-1" list={list.map(rowOf)} />
    </StepSection>
  );
}
