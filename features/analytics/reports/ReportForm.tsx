/*
 * Assembles the report form and decides where its values go. MainFields holds the two switches
 * that reshape the rest: `schedule` reveals the schedule card, and `multi` allows several blocks.
 * On submit, a single report goes through the `onSubmit` of the page, while a schedule is sent by
 * a separate request and needs its own navigation afterwards. The current day and the schema
 * lookup are passed to both the validation and the conversion of values.
 */
import { useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useToday } from "#features/users/public.ts";
import { useConfirmDelete } from "#kit/editors/useConfirmDelete.ts";
import { FormCard, FormFrame } from "#kit/form/FormFrame.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { SwitchField } from "#kit/form/SwitchField.tsx";
import { useRecordForm, type RecordForm } from "#kit/form/useRecordForm.ts";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useNavigateAfterResponse } from "#kit/page/useNavigateAfterResponse.ts";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";
import { schemas, type ReportEntry } from "../store.ts";
import { useScheduleRequests } from "./scheduleRequests.ts";
import { ReportBlocks } from "./ReportBlocks.tsx";
import { reportRules } from "./rules.ts";
import { ScheduleCard, defaultFrequency } from "./ScheduleCard.tsx";
import { draftFields, emptyReport, toReportBody, toReportValues, toScheduleBody, type ReportValues } from "./values.ts";

const texts = "analytics.reports:components.form";

function MainFields({ methods: { getValues, setValue } }: Pick<RecordForm<ReportValues>, "methods">) {
  const { t } = useTranslation("analytics.reports");
  const today = useToday();
  const confirmDelete = useConfirmDelete();
  const label = (name: string) => t(`${texts}.fieldLabel.${name}`);

  /** Sets the defaults of a schedule that the user has turned on. */
  function startSchedule() {
    // A date left from an earlier use of the switch may have passed, so it starts again from
    // today, the earliest date that the rules accept.
    setValue("firstReportDate", today, { shouldDirty: true });
    // `regular` can still be on from before the schedule was turned off. If it is off, the
    // frequency is not shown, and ScheduleCard sets the same defaults when it is turned on.
    if (!getValues("regular")) return;
    for (const [name, value] of Object.entries(defaultFrequency)) setValue(name as keyof ReportValues, value, { shouldDirty: true });
  }
  return (
    <div className="flex flex-col gap-4">
      <InputTextField name="name" required markDirty label={label("name")} />
      <div className="flex flex-wrap gap-x-6 gap-y-2">
        <SwitchField
          name="schedule"
          markDirty
          label={label("scheduled")}
          onChange={(_event, isOn, commit) => {
            // The defaults go in before the switch is committed, so the schedule card finds them
            // in the form when it appears.
            if (isOn) startSchedule();
            commit();
          }}
        />
        <SwitchField
          name="multi"
          markDirty
          label={label("multi")}
          onChange={(_event, isOn, commit) => {
            const blocks = getValues("blocks");
            // With three blocks, turning the switch off would drop two of them, so the user is
            // asked first. With one block or none, nothing is lost and the switch changes at once.
            const deletesBlocks = !isOn && blocks.length > 1;
            if (!deletesBlocks) return commit();
            // The switch is committed inside the callback, so it stays on unless the deletion is
            // confirmed.
            confirmDelete(() => {
              setValue("blocks", blocks.slice(0, 1), { shouldDirty: true });
              commit();
            });
          }}
        />
      </div>
    </div>
  );
}

/** Creates a report, either once or on a schedule. */
export function ReportForm({ section, onSubmit, ...options }: RecordFormProps<ReportEntry>) {
  const { t } = useTranslation("analytics.reports");
  const { timezone } = useTimezone();
  const today = useToday();
  // A schedule runs at the time of day when the form was opened. The time of submitting would differ if the request is repeated.
  const [openedAt] = useState(Date.now);
  const navigate = useNavigateAfterResponse();
  const { get: getSchema } = schemas.hooks.useOperations();
  const { createRegularReport } = useScheduleRequests();
  const title = (name: string) => t(`${texts}.sectionTitle.${name}`);

  // The result is returned in both branches, so that useRecordForm receives the outcome of a
  // schedule as well as that of a single report.
  async function submitReport(values: ReportValues) {
    if (!values.schedule) return onSubmit(toReportBody(values, getSchema, today));
    const created = await createRegularReport(toScheduleBody(values, getSchema, timezone, openedAt));
    // A falsy result keeps the user on the form with the values intact. On success the form's
    // history entry is replaced, so Back does not lead to a form that has already been sent.
    if (created) await navigate(section.url, { replace: true });
    return created;
  }
  // The rules are memoized and rebuilt when the schema lookup or the day changes. A form left open
  // past midnight must not be checked against yesterday once `today` has moved on.
  const form = useRecordForm<ReportEntry, ReportValues>({
    ...options,
    type: section.draftType,
    empty: emptyReport,
    toValues: toReportValues,
    draftFields,
    schema: useMemo(() => reportRules(getSchema, today), [getSchema, today]),
    onSubmit: submitReport,
  });
  return (
    <FormFrame form={form} url={section.url}>
      <FormCard title={title("mainInformation")}>
        <MainFields methods={form.methods} />
      </FormCard>
      <ScheduleCard />
      <ReportBlocks />
      <FormCard title={title("description")}>
        <TextEditor fieldName="description" aria-label={title("description")} markDirty />
      </FormCard>
    </FormFrame>
  );
}
