/*
 * Creates an event or edits an opened one, including a single occurrence of a series.
 * `useRecordForm` holds the form state and calls `send` with the values. For a series, `send`
 * first asks which scope the change applies to, then builds the request body, saves it and reports
 * completion through `onDone`. `useEditedEvent` supplies the current version of the record, which
 * conflicts with changes by others need. Two refs carry the touched rule and the chosen scope
 * between these steps without causing renders.
 */
import DialogActions from "@mui/material/DialogActions";
import { useMemo, useRef, useState, type SyntheticEvent } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CandidatesSingleSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { ConflictFields } from "#kit/form/ConflictFields.tsx";
import { DateTimeField } from "#kit/form/DateTimeField.tsx";
import { FormSaveButton } from "#kit/form/FormSaveButton.tsx";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { CancelButton } from "#kit/page/CancelButton.tsx";
import { TimeZoneSelectField } from "#kit/select/TimeZoneSelectField.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { findOccurrence, type EventQuery, type OpenedEvent } from "../opened.ts";
import { EventsRecurrenceFields } from "../recurrence/EventsRecurrenceFields.tsx";
import { useScopeDialog } from "../recurrence/useScopeDialog.tsx";
import { hasMembers, useEventOperations } from "../store.ts";
import { EventsTypesSingleSelectField } from "../types/pickers.tsx";
import { EventsCreationVariantFields } from "./EventsCreationVariantFields.tsx";
import { FoldedSection } from "#kit/card/FoldedSection.tsx";
import { emptyValues, newEventValues, schema, scopesFor, timeOf, toBody, toValues, type Values } from "./values.ts";

const texts = "events:modals.eventForm";
/**
 * In milliseconds, like the timestamps it is added to.
 */
const hour = 3_600_000;

type EventsFormProps = {
  /** The event to edit; undefined for a new one. */
  existing?: { query: EventQuery; opened: OpenedEvent } | undefined;
  /**
   * Runs after a successful save; the cancel button uses `onLeave` instead.
   */
  onDone: () => void;
  /** Closes the form without saving. */
  onLeave: () => void;
};

/** An opened event with the properties of a record, which the form needs. */
type Edited = OpenedEvent & { id: Id; updatedAt: string };
/**
 * Lifts the id and version date of `item` to the top level. `send` later saves under this id.
 */
const toEdited = (opened: OpenedEvent): Edited => ({ ...opened, id: opened.item.id, updatedAt: opened.item.updatedAt });

/** Returns functions that find and load the current version of the edited event; for a series, of the opened occurrence. */
function useEditedEvent(existing: EventsFormProps["existing"]) {
  const { t } = useTranslation("events");
  const { load, get } = useEventOperations();
  const { show } = useSnackbarInitiator();
  const { query, opened: initial } = existing ?? {};
  // Memoized, so that the form receives the same object until the query or the opened event
  // changes. A new event has no record to look up and gets undefined.
  return useMemo(() => {
    if (!query) return undefined;
    // Reads from the store without a request. It gives undefined if the event is not there, the
    // occurrence is no longer found in it, or its item fails `hasMembers`.
    const find = () => {
      const event = get(query.eventId);
      const opened = event && findOccurrence(event, query, initial);
      return opened && hasMembers(opened.item) ? toEdited(opened) : undefined;
    };
    return {
      get: find,
      // Loads the event and, if the occurrence is not found in it, also the event under
      // `continuedId`. The store has to be read after the first request, since that may bring the
      // `continuedId`.
      async load() {
        const response = await load(query.eventId);
        const continuedId = get(query.eventId)?.continuedId;
        if (continuedId && !find()) await load(continuedId);
        // Reported just after a response, so a load that returned nothing is not mistaken for a
        // deleted occurrence.
        if (response && !find()) show({ title: t("events:modals.eventInfo.gone") }, "error");
        return response;
      },
    };
  }, [query, initial, get, load, show, t]);
}

/** Creates or edits an event in a dialog over the calendar. */
export function EventsForm({ existing, onDone, onLeave }: EventsFormProps) {
  const { t } = useTranslation("events");
  const { timezone } = useTimezone();
  // the dialog of a new event closes, so its response does not need the members, of which there can be thousands
  const { save } = useEventOperations(existing ? undefined : ["type"]);
  const records = useEditedEvent(existing);
  const selectScope = useScopeDialog();
  // Set by the recurrence fields on the first touch and not reset afterwards, even if the user
  // restores the old rule. It is passed on to `scopesFor` and `toBody`.
  const isRuleTouched = useRef(false);
  const selectedScope = useRef<RecurrenceScope>(undefined);
  const opened = existing?.opened;
  const item = useMemo(() => opened && toEdited(opened), [opened]);
  const canSelectCandidate = useCan()("candidates.information.main.read");

  // Computed once, so that later renders or a changed time zone do not replace the defaults while
  // the user is typing.
  const [presets] = useState(() => newEventValues(timezone));
  const form = useRecordForm<Edited, Values>({
    mode: item ? "edit" : "create",
    item,
    records,
    empty: emptyValues,
    presets,
    toValues,
    schema,
    nameOf: ({ title }) => title,
    onSubmit: send,
  });
  const { methods, isSending, conflicts, selectSide, mode, guard } = form;
  // Watched because it is the earliest time that the end field allows.
  const start = useWatch({ control: methods.control, name: "start" });

  // `edited` is empty for a new event: no scope is asked, and `save` gets neither a change nor an
  // id. `baseVersion` is passed through to `save`.
  async function send(values: Values, _: string[], edited?: Edited | null, baseVersion?: string) {
    const change = edited && { opened: edited, isRuleTouched: isRuleTouched.current };
    if (change?.opened.series) {
      const dialogTexts = {
        title: t(`${texts}.recurrenceChanged.title`),
        cancel: t(`${texts}.recurrenceChanged.buttons.cancel`),
        submit: t(`${texts}.recurrenceChanged.buttons.submit`),
      };
      // after a conflict with a change by others, the form is sent again with the same scope
      selectedScope.current ??= await selectScope(dialogTexts, scopesFor(values, change));
      // Cancelling the scope dialog saves nothing and keeps the form open, as `onDone` is not
      // reached. The ref stays empty, so the next attempt asks again.
      if (!selectedScope.current) return undefined;
    }
    // The scope is undefined for an event outside a series. If `save` rejects, the next line does
    // not run and the dialog stays open with the entered values.
    const saved = await save(toBody(values, change ? { ...change, scope: selectedScope.current } : undefined), edited?.id, baseVersion);
    onDone();
    return saved;
  }
  function submit(event: SyntheticEvent) {
    // Each submit through the form element forgets the earlier scope, as the values may have
    // changed since and call for another choice.
    selectedScope.current = undefined;
    return form.submit(event);
  }
  /** Sets the end to an hour after the new start, and validates both. */
  function moveEnd() {
    // An empty or unreadable start leaves the end as it is, but the validation below still runs.
    const start = timeOf(methods.getValues("start"));
    // The previous length is not kept: an event from 10:00 to 13:00 whose start is set to 12:00
    // ends at 13:00, and one set to 23:30 ends at 00:30 on the next day.
    if (start !== undefined) methods.setValue("end", new Date(start + hour).toISOString(), { shouldDirty: true });
    // Has to follow `setValue`, so that the start is checked against the new end rather than the
    // old one.
    void methods.trigger(["start", "end"]);
  }

  // A new event gets the focus on mount, an edited one does not. Cancelling goes through
  // `guard.leave`, which receives `onLeave` instead of it being called directly.
  return (
    <FormWrapper methods={methods} focusOnMount={mode !== "edit"} formProps={{ onSubmit: submit }} className="flex flex-col">
      <div className="flex flex-col gap-5 px-5 pt-1 pb-5">
        <InputTextField name="title" required markDirty label={t(`${texts}.form.fieldLabel.title`)} />
        <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
          <DateTimeField name="start" required zone={timezone} label={t(`${texts}.form.fieldLabel.start`)} onSetDate={moveEnd} />
          <DateTimeField
            name="end"
            required
            zone={timezone}
            trigger="start"
            minDateTime={start}
            label={t(`${texts}.form.fieldLabel.end`)}
          />
        </div>
        <EventsRecurrenceFields onTouch={() => void (isRuleTouched.current = true)} />
        <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
          <EventsTypesSingleSelectField
            required
            markDirty
            allowClear={false}
            label={t(`${texts}.form.fieldLabel.typeId`)}
            placeholder={t(`${texts}.form.placeholder`)}
          />
          <TimeZoneSelectField required markDirty allowClear={false} />
        </div>
        <LineTitle>{t(`${texts}.title.attendees`)}</LineTitle>
        <UsersMultiSelectField name="members" required markDirty fullWidthOptions label={t(`${texts}.form.fieldLabel.members`)} />
        {canSelectCandidate && (
          <FoldedSection title={t(`${texts}.buttons.candidate`)} startsOpen={!!item?.item.candidateId}>
            <CandidatesSingleSelectField name="candidateId" markDirty />
          </FoldedSection>
        )}
        <LineTitle>{t(`${texts}.title.additional`)}</LineTitle>
        <div className="flex flex-col gap-2">
          <EventsCreationVariantFields stored={item?.item} />
          <FoldedSection title={t(`${texts}.buttons.description`)} startsOpen={!!item?.item.description}>
            <InputTextField
              name="description"
              markDirty
              multiline
              minRows={3}
              label={t(`${texts}.form.fieldLabel.description`)}
              placeholder={t(`${texts}.form.descriptionPlaceholder`)}
            />
          </FoldedSection>
        </div>
      </div>
      <div className="sticky bottom-0 z-20 bg-raised">
        <div aria-live="polite" className="px-5">
          <ConflictFields list={conflicts} onSelect={selectSide} />
        </div>
        <DialogActions className="gap-2 *:flex-1 md:*:flex-none" disableSpacing>
          <CancelButton onLeave={() => guard.leave(onLeave)} />
          <FormSaveButton mode={mode} status={isSending ? "loading" : "unset"} />
        </DialogActions>
      </div>
    </FormWrapper>
  );
}
