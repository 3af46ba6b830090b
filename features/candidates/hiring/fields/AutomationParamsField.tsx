/*
 * Shows a checkbox for each automation whose record is in the store and lets the user edit the
 * email or assignment behind it. The decisions live in the surrounding react-hook-form under
 * `name`; the automations, templates and mailboxes come from the store. `AutomationParamsField`
 * pairs each decision with its record and its form path, and each `ParamField` then reads and
 * writes only below that path. An effect keeps the checkbox of an email in line with whether the
 * email can be sent, while the edit dialog merges its answer into the same form value. A
 * `FormProvider` is therefore required above these components.
 */
import { EditRegular, WarningRegular } from "@fluentui/react-icons";
import { useId, useRef } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { useRecord } from "#core/records/useRecords.ts";
import {
  automationTypeIcons,
  isAssignment,
  useAssignmentDialog,
  useAutomationEntities,
  useAutomationRow,
  type AutomationAnswer,
  type AutomationEntry,
} from "#features/automations/public.ts";
import { useEmailDialog } from "#features/events/public.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { CheckboxField } from "#kit/form/CheckboxField.tsx";
import { automationSendsEmail, isEmailComplete, type EnteringCandidate } from "./automationParams.ts";

const texts = "candidates:components.vacanciesField.stepAutomationParamsField";

/** The user's selection for one automation. */
type Selection = { surveyId?: Id; quizId?: Id; templateId?: Id; messageAccountId?: Id; mailSend?: boolean };
type ParamProps = { name: string; automation: AutomationEntry; person: EnteringCandidate };

function ParamField({ name, automation, person }: ParamProps) {
  const { t } = useTranslation("candidates");
  const { setValue, getValues } = useFormContext();
  const hasEmail = !!person.email;
  const [isOn, additional]: [boolean, Selection?] = useWatch({ name: [`${name}.enable`, `${name}.additional`] });
  // The user's selection comes first, then the automation's default. With `templateId: "task"` and
  // a default template "welcome", the row uses "task"; without a selection, or if the lookup finds
  // nothing, it uses "welcome". The four hooks run on every render, whatever the automation's
  // type.
  const selected = {
    survey: useRecord<AutomationEntry["survey"]>("survey", additional?.surveyId) ?? automation.survey,
    quiz: useRecord<AutomationEntry["quiz"]>("quiz", additional?.quizId) ?? automation.quiz,
    template: useRecord<AutomationEntry["template"]>("template", additional?.templateId) ?? automation.template,
    messageAccount:
      useRecord<AutomationEntry["messageAccount"]>("messageAccount", additional?.messageAccountId) ?? automation.messageAccount,
  };
  const { text, subtext } = useAutomationRow()({ ...automation, ...selected });
  const confirmAssignment = useAssignmentDialog();
  const confirmEmail = useEmailDialog();
  const { type } = automation;
  const Icon = automationTypeIcons[type];
  const isEmail = type === "mail";
  // Only a pure email depends on template and mailbox. A form or test can be assigned without
  // them, so it never counts as incomplete.
  const isIncomplete = isEmail && !isEmailComplete(selected);
  const canSend = hasEmail && !isIncomplete;
  // Assignments can be edited even without an email address, whereas an email can be edited only
  // when it could be sent.
  const canEdit = isAssignment(type) || (isEmail && canSend);

  // Switches the sending of emails when it becomes possible or impossible, for example when the candidate's email address is added or
  // removed. Until then, the user's decision stays, for example in a restored draft.
  const couldSend = useRef(canSend);
  // On the first run the ref equals `canSend`: if true, the stored decision is kept, and if false,
  // `enable` is forced off. Later a change in either direction overwrites `enable`, so a declined
  // email is switched on again once an address returns. The comparison must come before the ref is
  // updated, or no switch would be noticed.
  useEffectOn(() => {
    const isSwitched = canSend !== couldSend.current || !canSend;
    couldSend.current = canSend;
    if (isEmail && isSwitched) setValue(`${name}.enable`, canSend);
  }, [canSend]);

  // Opens the dialog that fits the type and waits for its answer. `current` carries the id and
  // target of the automation, which must survive the merge because the answer is spread over it.
  async function edit() {
    const current: AutomationAnswer = getValues(name);
    // in the candidate's form, name and email are still being typed
    const enteredName = getValues(["firstName", "lastName"]).filter(Boolean).join(" ");
    // The form's value is preferred because `person.email` may be older than what was typed since.
    // When `hasEmail` is false the dialog gets an empty string, even if the form holds an invalid
    // address.
    const email = hasEmail ? ((getValues("email") as string | undefined) ?? person.email) : "";
    const dialogProps = { person: { name: person.name ?? enteredName, email }, previous: current.additional };
    const answer = isAssignment(type)
      ? await confirmAssignment({ automation: { ...automation, type }, ...dialogProps })
      : await confirmEmail({ automation, ...dialogProps });
    // declining replaces only `enable`, so that the form or email is still there when the user edits it again
    if (answer) setValue(name, { ...current, ...answer }, { shouldDirty: true });
  }
  // The checkbox is disabled only for an email that can't be sent. An assignment with template and
  // mailbox but no candidate address shows the warning too, yet can still be switched on.
  return (
    <li className="flex items-start gap-2">
      <CheckboxField
        name={`${name}.enable`}
        disabled={isEmail && !canSend}
        label={
          <span className="flex items-start gap-2">
            <Icon fontSize={16} className={`mt-0.5 flex-none ${isOn ? "text-accent-ink" : "text-muted"}`} />
            <span>
              {text}
              {additional?.mailSend && subtext && <span className="block text-xs text-muted">{subtext}</span>}
            </span>
          </span>
        }
      />
      {!canSend && automationSendsEmail(automation) && (
        <TooltipIcon
          icon={WarningRegular}
          title={t(`${texts}.tooltip.${hasEmail ? "incompleteEmail" : "cantSendEmail"}`)}
          className="mt-1 text-warning"
        />
      )}
      {canEdit && (
        <TooltipIconButton title={t(`${texts}.tooltip.edit`)} onClick={() => void edit()} buttonProps={{ className: "ml-auto" }}>
          <EditRegular fontSize={16} />
        </TooltipIconButton>
      )}
    </li>
  );
}

/** Lets the user decide on the automations of the entered step. The values come from `automationParamsFor`. */
export function AutomationParamsField({ name, person }: { name: string; person: EnteringCandidate }) {
  const { t } = useTranslation("candidates");
  const titleId = useId();
  const { get } = useAutomationEntities();
  const params: AutomationAnswer[] = useWatch({ name }) ?? [];
  // The index is taken before missing automations are dropped, so paths keep matching the form
  // array. If the first of two automations is missing, the second is still edited at `params.1`.
  const rows = params.flatMap(({ id }, index) => {
    const automation = get(id);
    // skips automations that are no longer in the store
    return automation ? [{ automation, name: `${name}.${index}` }] : [];
  });
  if (!rows.length) return null;
  return (
    <div role="group" aria-labelledby={titleId}>
      <p id={titleId} className="mb-1 text-xs font-semibold text-muted">
        {t(`${texts}.divider.automations`)}
      </p>
      <ul>
        {rows.map((row) => (
          <ParamField key={row.automation.id} {...row} person={person} />
        ))}
      </ul>
    </div>
  );
}
