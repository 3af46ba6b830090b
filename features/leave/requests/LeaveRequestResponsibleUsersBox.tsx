/*
 * Shows the approval steps of a request as a connected list, in which steps that the user can
 * decide on expand to reveal the buttons. The helpers from `steps.ts` determine which steps
 * appear, which one is open at first and who may decide. The box holds the state for expanding, so
 * at most one step is open at a time, and `StepRow` only receives the result and a callback.
 */
import { useId, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { Fold } from "#kit/card/Fold.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { LeaveApprovalStepIcon } from "../LeaveApprovalStepIcon.tsx";
import type { LeaveRequestEntry } from "../store.ts";
import { DecisionButtons } from "./DecisionButtons.tsx";
import { canDecide, initiallyOpenStep, needsGeneralDecision, shownSteps, wasSkipped, type Step } from "./steps.ts";

const texts = "leave.requests:components.responsibleUsersInfoBox";

/** Lists the approvers with their decisions, and the buttons to decide. */
export function LeaveRequestResponsibleUsersBox({ item }: { item: LeaveRequestEntry }) {
  const { t } = useTranslation("leave");
  const { id: viewerId, can } = useAuth();
  // Combines identity and permission, since both the initially open step and the right to decide
  // depend on them.
  const viewer = { id: viewerId, canDecideForOthers: can("leaves.requests.other.approve") };
  const steps = shownSteps(item);
  const initialId = initiallyOpenStep(steps, viewer)?.id;
  /** The step that the user expanded, or null if they collapsed it. Applies until a decision makes another step the initial one. */
  const [toggled, setToggled] = useState<{ id: Id | null; initialId: Id | undefined }>();
  // The user's choice counts only while the initial step is the one it was made for. If step A is
  // collapsed, null applies and nothing is open; once a decision makes step B the initial one, the
  // stored choice no longer matches and B opens.
  const openId = toggled && toggled.initialId === initialId ? toggled.id : initialId;
  // Has to stay below the hooks, which React requires to run in the same order on every render.
  if (steps.length === 0) return null;
  // The buttons above the list get no `responsibleUserId`, so their decision applies to all steps
  // together.
  return (
    <CardBox title={t(`${texts}.title`)} disableHeaderDivider disablePadding>
      <div className="grid gap-2 px-4 pb-3 sm:px-5">
        {needsGeneralDecision(item) && viewer.canDecideForOthers && <DecisionButtons requestId={item.id} />}
        <ol>
          {steps.map((step) => (
            <StepRow
              key={step.id}
              {...{ step, item }}
              isOwn={step.responsibleUserId === viewerId}
              isOpen={openId === step.id}
              onToggle={
                canDecide(step, item, viewer) ? () => setToggled({ id: openId === step.id ? null : step.id, initialId }) : undefined
              }
            />
          ))}
        </ol>
      </div>
    </CardBox>
  );
}

type StepRowProps = {
  step: Step;
  item: LeaveRequestEntry;
  /**
   * True if the user is the approver of this step, which alone does not mean that they can still
   * decide on it.
   */
  isOwn: boolean;
  isOpen: boolean;
  /** Expands or collapses the step. Undefined if the user cannot decide on it. */
  onToggle?: (() => void) | undefined;
};

/**
 * Draws the line that leads from one step's icon to the next. It extends a little below its own
 * item, and the last item has none. The item must be positioned, as the line is placed relative to
 * it.
 */
const connectorStyle =
  "not-last:after:absolute not-last:after:top-9 not-last:after:-bottom-2 not-last:after:left-[7px] not-last:after:w-0.5 not-last:after:bg-line";

/**
 * The presence of `onToggle` decides the whole form of the row: with it, the person becomes a
 * button that controls a foldable area, without it there is plain text and no decision buttons.
 * The area's element is rendered even while collapsed, so `aria-controls` refers to an existing
 * id.
 */
function StepRow({ step, item, isOwn, isOpen, onToggle }: StepRowProps) {
  const id = useId();
  // A skipped step is displayed as canceled, whatever status it and the request have.
  const isSkipped = wasSkipped(step, item);
  const person = <Person {...step} />;
  return (
    <li className={`relative pl-7 ${connectorStyle}`}>
      <span className="absolute top-0 left-0 flex h-12 items-center">
        <LeaveApprovalStepIcon
          status={isSkipped ? "canceled" : step.status}
          leaveRequestStatus={isSkipped ? "canceled" : item.status}
          isUserSelfCanApprove={isOwn && !!onToggle}
        />
      </span>
      {onToggle ? (
        <button
          type="button"
          aria-expanded={isOpen}
          aria-controls={id}
          onClick={onToggle}
          className="-ml-1.5 flex min-h-12 w-full items-center rounded-md pl-1.5 text-left hover:bg-hover"
        >
          {person}
        </button>
      ) : (
        <div className="flex min-h-12 items-center">{person}</div>
      )}
      {onToggle && (
        <div id={id}>
          <Fold isOpen={isOpen}>
            <div className="pt-1 pb-3">
              <DecisionButtons requestId={item.id} responsibleUserId={step.responsibleUserId} status={step.status} />
            </div>
          </Fold>
        </div>
      )}
    </li>
  );
}

/**
 * Falls back to a text if the step has no approver to name. A pending step says that nobody is
 * assigned; so does one that was decided by somebody else, whose name follows on a separate line.
 * A decided step with neither person is labelled as having a deleted user.
 */
function Person({ responsibleUser: person, status, setStatusUser }: Step) {
  const { t } = useTranslation("leave");
  // somebody else has decided in a step without an approver; only a deleted approver leaves no name at all
  const wasUnassigned = status === "pending" || !!setStatusUser;
  return (
    <span className="flex min-w-0 items-center gap-2.5">
      <InitialsAvatar text={person?.name ?? "?"} fileId={person?.avatar} />
      <span className="min-w-0 leading-4">
        <OverflowText component="span" className="block font-semibold text-ink">
          {person?.name ?? t(`${texts}.${wasUnassigned ? "nobody" : "userDeleted"}`)}
        </OverflowText>
        {person?.position && (
          <OverflowText component="span" className="block text-xs text-muted">
            {person.position.name}
          </OverflowText>
        )}
        {setStatusUser && (
          <OverflowText component="span" className="block text-xs text-muted">
            {t(`${texts}.by`, { name: setStatusUser.name })}
          </OverflowText>
        )}
      </span>
    </span>
  );
}
