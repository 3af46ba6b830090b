/*
 * Builds the card of one step out of sections that render nothing when they have no content. The
 * card keeps no copy of the status: `CompleteButton` sends the request and reloads the process,
 * and the card takes what it shows from `item`. Ticks of the checklist go through `useTicks`,
 * apart from completion. Which comments are open is decided by the parent, since one sidebar
 * serves all the steps.
 */
import { CalendarCheckmarkRegular, PersonAvailableRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useState, type MouseEvent } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { CommentsButton } from "#features/comments/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoRows } from "#kit/card/InfoBoxRow.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { isFocusFree } from "#kit/page/isFocusFree.ts";
import { treadStatusStyles } from "../icons.ts";
import { StepCard, StepSection } from "../StepCard.tsx";
import { assignedProcesses, type AssignTreadEntry, type ProcessAssignEntry } from "../store.ts";
import { AssignedTestFormBox } from "./AssignedTestFormBox.tsx";
import { useStepRequests } from "./requests.ts";
import { canComplete } from "./rules.ts";
import { useTicks } from "./useTicks.ts";

type StepProps = { item: AssignTreadEntry };
const texts = "processes:components.assignedTreadsBox";

/** Lists the people responsible for the step. */
export function AssignedResponsibleBox({ item, title }: StepProps & { title?: string }) {
  const { t } = useTranslation("processes");
  // A missing list counts as empty. Entries without a user are dropped, because `flatMap` flattens
  // their empty array away.
  const list = (item.responsible ?? []).flatMap(({ id, user }) =>
    user ? { id, icon: <InitialsAvatar text={user.name} fileId={user.avatar} />, text: user.name, subtext: user.position?.name } : [],
  );
  // Gives false when nobody is left to list, so that no title appears above an empty section.
  return (
    list.length > 0 && (
      <StepSection title={title ?? t(`${texts}.text.responsible`)} isList>
        <InfoRows list={list} className="grid-cols-1" />
      </StepSection>
    )
  );
}

/** Shows who completed the step, and when. */
export function ClosedInfoBox({ item: { closedBy, closedAt } }: StepProps) {
  const { t } = useTranslation("processes");
  const { timezone } = useTimezone();
  const text = "processes:components.closedInfoBox";
  return (
    <StepSection title={t(`${text}.title`)} isList>
      <InfoRows
        list={[
          { icon: PersonAvailableRegular, tooltip: t(`${text}.iconTooltip.closedBy`), text: closedBy?.name },
          {
            icon: CalendarCheckmarkRegular,
            tooltip: t(`${text}.iconTooltip.closedAt`),
            text: <DateText value={closedAt} timezone={timezone} />,
          },
        ]}
      />
    </StepSection>
  );
}

/** Shows the checklist of a step. Every user who can open the process can check its options. */
function Checklist({ item, process }: StepProps & { process: Id }) {
  // Ticks are looked up by process and step together. The hook has to stay above the early return,
  // since React needs the same hooks in every render.
  const { isTicked, setTicked } = useTicks(process, item.id);
  // A step without a checklist gives an empty object here, so `options` is undefined and the
  // section is left out.
  const { name, options } = item.relChecklist ?? {};
  if (!options?.length) return null;
  return (
    <StepSection title={name}>
      {/* the first option has the highest `ordering` */}
      {options
        .toSorted((one, other) => (other.ordering ?? 0) - (one.ordering ?? 0))
        .map((option) => (
          <FormControlLabel
            key={option.id}
            label={option.text}
            className="flex max-sm:min-h-10"
            control={<Checkbox checked={isTicked(option)} onChange={(_, isOn) => setTicked(option.id, isOn)} />}
          />
        ))}
    </StepSection>
  );
}

/**
 * Completes the step and then reloads the process that contains it. It therefore needs both ids:
 * `step` for the request and `process` for the reload.
 */
function CompleteButton({ step, process }: { step: Id; process: Id }) {
  const { t } = useTranslation("processes");
  const { complete } = useStepRequests();
  const { load } = assignedProcesses.hooks.useOperations();
  const [isSent, setSent] = useState(false);
  // The button is taken from the event at once, because React clears `currentTarget` after the
  // handler has returned at its first `await`.
  async function handleClick({ currentTarget: button }: MouseEvent<HTMLElement>) {
    // Has to be looked up before the requests. If the reload removes the button from the page,
    // `closest` can no longer reach the card from it.
    const header = button.closest(".CardBox")?.querySelector<HTMLElement>("[aria-expanded]");
    // Stays set during both the request and the reload, so the button cannot be clicked again
    // before the new status has arrived.
    setSent(true);
    await complete(step);
    // also after an error: a colleague may have completed the step first
    await load(process);
    setSent(false);
    // restores the focus, which is lost if the button was removed or disabled while loading
    setTimeout(() => {
      // The timeout lets React render the reloaded step first. If the button is still in the
      // document it gets the focus back, otherwise the expandable header of the card does. If
      // `isFocusFree` returns false, the focus stays where it is. `preventScroll` keeps the page
      // from jumping.
      if (isFocusFree()) (button.isConnected ? button : header)?.focus({ preventScroll: true });
    });
  }
  return (
    <Button variant="contained" loading={isSent} onClick={(event) => void handleClick(event)} className="max-sm:flex-1">
      {t(`${texts}.buttons.close`)}
    </Button>
  );
}

/**
 * The last two members are collected as `comments` in the component, so a member added here ends
 * up in that object too unless it is destructured by name.
 */
type AssignedTreadsBoxProps = StepProps & {
  process: ProcessAssignEntry;
  /** Whether the sidebar shows the comments of this step. */
  hasOpenComments: boolean;
  toggleComments: (step: Id) => void;
};

/** Shows a step of an assigned process with its contents, responsible people and status. */
export function AssignedTreadsBox({ item, process, ...comments }: AssignedTreadsBoxProps) {
  const { t } = useTranslation("processes");
  const { id, can } = useAuth();
  const { name, description, closedAt, responsible } = item;
  // servers can omit the status of steps that are not active yet
  const status = item.status ?? "unset";
  // Uses the status after the fallback, so a step without one gets the style, color and tooltip of
  // "unset".
  const statusStyle = treadStatusStyles[status];
  // Decides on the layout. With responsible people, the forms or tests stand below them in the
  // second column; without, they move to the main column and the second one stays empty, so the
  // card has a single column.
  const hasResponsible = !!responsible?.length;
  // A failed step is closed as well. The section about closing also requires `closedAt`, so it is
  // left out when the date is missing.
  const isClosed = status === "success" || status === "failed";
  // Created once and placed in one of two spots below, whose conditions exclude each other, so it
  // never appears twice. `returnTo` leads back from the page of a form or test to this process.
  const formsOrTests = (
    <AssignedTestFormBox
      item={item}
      assignedUserId={process.userId}
      returnTo={`${assignedProcesses.url}/${process.id}`}
      returnToTitle={`${texts}.goBackButtonTitle`}
    />
  );
  return (
    <StepCard
      name={name}
      isCurrent={comments.hasOpenComments}
      tools={
        <CommentsButton
          entityType="process_assign_treads"
          entityId={item.id}
          isOpen={comments.hasOpenComments}
          onClick={() => comments.toggleComments(item.id)}
        />
      }
      color={statusStyle.color}
      icon={<ActionIcon {...statusStyle} title={t(`${texts}.status.${status}`)} className="size-5" />}
      side={
        hasResponsible && (
          <>
            <AssignedResponsibleBox item={item} />
            {formsOrTests}
          </>
        )
      }
      footer={
        canComplete(process, item, { id, canCompleteAny: can("processes.tread.approve") }) && (
          <CompleteButton step={item.id} process={process.id} />
        )
      }
    >
      {description && (
        <StepSection title={t(`${texts}.text.description`)}>
          <MarkdownViewer text={description} />
        </StepSection>
      )}
      <Checklist item={item} process={process.id} />
      {!hasResponsible && formsOrTests}
      {isClosed && closedAt && <ClosedInfoBox item={item} />}
    </StepCard>
  );
}
