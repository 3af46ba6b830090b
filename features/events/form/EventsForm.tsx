import DialogActions from "@mui/material/DialogActions";
import { useMemo, useRef, useState, type SyntheticEvent } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { RecurrenceScope } from "#common/recurrenceKinds.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { CandidatesSingleSelectField } from "#features/candidates/public.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { useSnackbarInitiator } from "#kit/feedback/SnackbarHost.tsx";
import { ContestedFields } from "#kit/form/ContestedFields.tsx";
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
import { useScopeDialog } from "../recurrence/useAskScope.tsx";
import { useEventOperations } from "../store.ts";
import { EventsTypesSingleSelectField } from "../types/pickers.tsx";
import { EventsCreationVariantFields } from "./EventsCreationVariantFields.tsx";
import { FoldedPart } from "#kit/card/FoldedPart.tsx";
import { emptyValues, newEventValues, schema, scopesFor, timeOf, toBody, toValues, type Values } from "./values.ts";

const texts = "events:modals.eventForm";
const hour = 3_600_000;

type EventsFormProps = {
  /** The event to edit; undefined for a new one. */
  known?: { asked: EventQuery; opened: OpenedEvent } | undefined;
  onDone: () => void;
  /** Closes the form without saving. */
  onLeave: () => void;
};

type Edited = OpenedEvent & { id: Id; updatedAt: string };
const toEdited = (opened: OpenedEvent): Edited => ({ ...opened, id: opened.item.id, updatedAt: opened.item.updatedAt });

/** Returns the current state of the edited record; for a series, the opened occurrence. */
function useEditedEvent(known: EventsFormProps["known"]) {
  const { t } = useTranslation("events");
  const { load, get } = useEventOperations();
  const { show } = useSnackbarInitiator();
  const { asked, opened: before } = known ?? {};
  return useMemo(() => {
    if (!asked) return undefined;
    const find = () => {
      const event = get(asked.eventId);
      const opened = event && findOccurrence(event, asked, before);
      return opened && toEdited(opened);
    };
    return {
      get: find,
      async load() {
        const reply = await load(asked.eventId);
        if (reply && !find()) show({ title: t("events:modals.eventInfo.gone") }, "error");
        return reply;
      },
    };
  }, [asked, before, get, load, show, t]);
}

/** Creates or edits an event in a dialog above the calendar. */
export function EventsForm({ known, onDone, onLeave }: EventsFormProps) {
  const { t } = useTranslation("events");
  const { timezone } = useTimezone();
  const { save } = useEventOperations();
  const records = useEditedEvent(known);
  const askScope = useScopeDialog();
  const isRuleTouched = useRef(false);
  const answered = useRef<RecurrenceScope>(undefined);
  const opened = known?.opened;
  const item = useMemo(() => opened && toEdited(opened), [opened]);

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
  const { methods, isSending, contested, choose, mode, guard } = form;

  async function send(values: Values, _: string[], edited?: Edited | null, over?: string) {
    const change = edited && { opened: edited, isRuleTouched: isRuleTouched.current };
    if (change?.opened.series) {
      const { title, buttons } = { title: t(`${texts}.recurrenceChanged.title`), buttons: `${texts}.recurrenceChanged.buttons` };
      // if others have just changed the event, it is sent again with the same answer
      answered.current ??= await askScope(
        { title, cancel: t(`${buttons}.cancel`), submit: t(`${buttons}.submit`) },
        scopesFor(values, change),
      );
      if (!answered.current) return undefined;
    }
    const saved = await save(toBody(values, change ? { ...change, scope: answered.current } : undefined), edited?.id, over);
    onDone();
    return saved;
  }
  function submit(event: SyntheticEvent) {
    answered.current = undefined;
    return form.submit(event);
  }
  /** Moving the start also moves the end, and both are validated afterwards. */
  function follow() {
    const start = timeOf(methods.getValues("start"));
    if (start !== undefined) methods.setValue("end", new Date(start + hour).toISOString(), { shouldDirty: true });
    void methods.trigger(["start", "end"]);
  }

  return (
    <FormWrapper methods={methods} startsWriting={mode !== "edit"} formProps={{ onSubmit: submit }} className="flex flex-col">
      <div className="flex flex-col gap-5 px-5 pt-1 pb-5">
        <InputTextField name="title" required markDirty label={t(`${texts}.form.fieldLabel.title`)} />
        <div className="grid items-start gap-x-4 gap-y-5 sm:grid-cols-2">
          <DateTimeField name="start" required zone={timezone} label={t(`${texts}.form.fieldLabel.start`)} onSetDate={follow} />
          <DateTimeField name="end" required zone={timezone} trigger="start" label={t(`${texts}.form.fieldLabel.end`)} />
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
        <FoldedPart title={t(`${texts}.buttons.candidate`)} startsOpen={!!item?.item.candidateId}>
          <CandidatesSingleSelectField name="candidateId" markDirty />
        </FoldedPart>
        <LineTitle>{t(`${texts}.title.additional`)}</LineTitle>
        <div className="flex flex-col gap-2">
          <EventsCreationVariantFields known={item?.item} />
          <FoldedPart title={t(`${texts}.buttons.description`)} startsOpen={!!item?.item.description}>
            <InputTextField
              name="description"
              markDirty
              multiline
              minRows={3}
              label={t(`${texts}.form.fieldLabel.description`)}
              placeholder={t(`${texts}.form.descriptionPlaceholder`)}
            />
          </FoldedPart>
        </div>
      </div>
      <div className="sticky bottom-0 z-20 bg-raised">
        <div aria-live="polite" className="px-5">
          <ContestedFields list={contested} choose={choose} />
        </div>
        <DialogActions className="gap-2 *:flex-1 md:*:flex-none" disableSpacing>
          <CancelButton onLeave={() => guard.leave(onLeave)} />
          <FormSaveButton mode={mode} status={isSending ? "loading" : "unset"} />
        </DialogActions>
      </div>
    </FormWrapper>
  );
}
