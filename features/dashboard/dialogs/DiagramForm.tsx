/*
 * Shows the form that creates or edits a diagram widget. The stored widget, or defaults for a new
 * one, becomes flat form values; a resolver built from today's date validates them; on submit they
 * are turned back into a payload and passed to `send`, whose result tells whether the dialog can
 * close. The chosen data, time range and period also decide which fields, filters and description
 * are shown. The date rules, the date fields and the submit handler all depend on the period being
 * "custom", so they must be changed together.
 */
import Alert from "@mui/material/Alert";
import { useMemo } from "react";
import { useForm, useWatch, type Resolver } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { dayOfMonth, partsOf } from "#common/calendarDays.ts";
import { diagramData, diagramPeriods, diagramTimes, type DiagramSettings, type WidgetFilters } from "#common/records/dashboard.ts";
import type { DateValue } from "#core/dates/dateTime.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { translate } from "#core/i18n/translator.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { useAppStore } from "#core/state/hooks.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import type { WidgetEntry } from "../store.ts";
import { widgetDescriptionKey, widgetTypes } from "../widgets/types.ts";
import { FormTabs } from "./FormTabs.tsx";
import type { NewWidget } from "./useWidgetDialog.tsx";
import { toPayload } from "./widgetSettings.ts";

const texts = "dashboard:modals.addDiagram";
/**
 * Columns and rows that the widget takes up on the panel.
 */
const sizes = ["3:2", "6:4"] as const;

/**
 * The form's values. An empty `period` means that none is chosen, because the select needs a
 * value; it is turned into undefined before saving.
 */
type Values = {
  type: string;
  dataToDisplay: NonNullable<DiagramSettings["dataToDisplay"]>;
  timeRange: NonNullable<DiagramSettings["timeRange"]>;
  period: DiagramSettings["period"] | "";
  start: DateValue;
  end: DateValue;
  size: (typeof sizes)[number];
  filters: WidgetFilters;
};

/**
 * Only time ranges with this prefix need a period. For the others the period field is disabled and
 * may stay empty.
 */
const coversPeriod = (timeRange: string) => timeRange.startsWith("period_");

/** Range of selectable dates. It starts in June 2024, since there is no earlier data, on the same day of the month as today. */
const dateBounds = (today: string) => ({ min: dayOfMonth(2024, 6, partsOf(today)[2]), max: today });
type Bounds = ReturnType<typeof dateBounds>;

const isCustom = ({ period }: Values) => period === "custom";
/**
 * Compares whole days, so the same day for start and end is valid. A missing date counts as
 * ordered, which leaves the error to the "required" rule.
 */
const areDatesOrdered = ({ start, end }: Values) => !start || !end || toDay(start)! <= toDay(end)!;

/** Validation rules, with the field that shows each error. */
const rules: [field: keyof Values, error: string, isValid: (values: Values, bounds: Bounds) => boolean][] = [
  ["period", "required", ({ timeRange, period }) => !!period || !coversPeriod(timeRange)],
  ["start", "required", ({ start }) => !!toDay(start)],
  ["start", "min", ({ start }, { min }) => !start || toDay(start)! >= min],
  ["start", "order", areDatesOrdered],
  ["end", "required", ({ end }) => !!toDay(end)],
  ["end", "max", ({ end }, { max }) => !end || toDay(end)! <= max],
  ["end", "order", areDatesOrdered],
];

/**
 * Builds the validation for the given bounds. If a custom start is both before `min` and after the
 * end, the rules "min" and "order" are broken; reversed, "min" comes last and is the error that is
 * shown, while the end date shows "order".
 */
const resolverFor =
  (bounds: Bounds): Resolver<Values> =>
  (values) => {
    // the dates are only visible, and validated, for a custom period
    const activeRules = rules.filter(([field]) => field === "period" || isCustom(values));
    // reversed, because `fromEntries` keeps the last error of a field, but the first one should be shown
    const brokenRules = activeRules.filter(([, , isValid]) => !isValid(values, bounds)).toReversed();
    const errors = brokenRules.map(([field, type]) => {
      // Only the errors "min" and "max" are also keys of the bounds, and their texts get the date
      // as `value`. For "required" and "order" this is undefined.
      const value = bounds[type as keyof Bounds];
      return [field, { type, message: translate(`${texts}.validation.${field}.${type}`, { value }) }];
    });
    return errors.length ? { values: {}, errors: Object.fromEntries(errors) } : { values, errors: {} };
  };

export type DiagramFormProps = {
  /** The diagram to edit. */
  item?: WidgetEntry;
  /** Saves the widget. Resolves with true if the dialog can close. */
  send: (widget: NewWidget) => Promise<boolean>;
};

/**
 * Fills the gaps of a stored payload with defaults. They apply to undefined only, so a stored null
 * is kept.
 */
function toFormValues(item: WidgetEntry | undefined, defaultType: string): Values {
  const {
    dataToDisplay = "hiringSteps",
    timeRange = "current_state",
    period = "",
    start = null,
    end = null,
    filters = {},
  } = item?.payload ?? {};
  // Any size other than "6:4", including a missing one, becomes "3:2". The size field is hidden
  // when editing, so this is also the size that is then submitted.
  const size = item?.size === "6:4" ? "6:4" : "3:2";
  return { type: item?.type ?? defaultType, dataToDisplay, timeRange, period, start, end, size, filters };
}

/** Edits a diagram: its data, period and filters. */
export function DiagramForm({ item, send }: DiagramFormProps) {
  const { t } = useTranslation("dashboard");
  const translateMenu = useMenuText();
  const { getState } = useAppStore();
  const { timezone } = useTimezone();
  const today = useCompanyToday();
  const bounds = useMemo(() => dateBounds(today), [today]);
  // The first of these is the type of a new diagram, because the type field is disabled and the
  // user cannot choose another.
  const types = Object.entries(widgetTypes()).filter(([, { type }]) => type === "diagram");
  // Validates on change and on blur, not just on submit. The resolver is rebuilt only when the
  // bounds change, that is, when the company's day does.
  const methods = useForm<Values>({
    mode: "all",
    resolver: useMemo(() => resolverFor(bounds), [bounds]),
    defaultValues: toFormValues(item, types[0]?.[0] ?? ""),
  });
  // Only the values that affect what is rendered are watched. `start` is among them because it is
  // the earliest date that can be picked as the end.
  const [type, dataToDisplay, timeRange, period, start] = useWatch({
    control: methods.control,
    name: ["type", "dataToDisplay", "timeRange", "period", "start"],
  });

  useDialogForm(methods, async (values) => {
    const showsRecruiters = values.dataToDisplay === "recruiters";
    // The filter by recruiters' status is offered only for the data "recruiters". It is reset for
    // other data, since a value chosen before switching would otherwise still be in the form.
    const allowedFilters = { ...values.filters, ...(!showsRecruiters && { recruitersStatus: null }) };
    // False unless the period is custom, and spreading false adds nothing. Dates left over from an
    // earlier custom period are therefore not put into the settings.
    const days = isCustom(values) && { start: toDay(values.start) ?? undefined, end: toDay(values.end) ?? undefined };
    const settings = { dataToDisplay: values.dataToDisplay, timeRange: values.timeRange, period: values.period || undefined, ...days };
    // The result of `toPayload` is spread last, so its fields win over settings of the same name.
    // The records are read from the store at this moment, so the form need not subscribe to them.
    const payload = { ...settings, ...(await toPayload(values.type, allowedFilters, getState().records, item?.payload)) };
    return send({ type: values.type, size: values.size, name: null, payload });
  });

  const selectProps = (field: "dataToDisplay" | "timeRange" | "period" | "size", values: readonly string[]) => ({
    name: field,
    label: t(`${texts}.${field}.label`),
    placeholder: t(`${texts}.${field}.label`),
    // text keys cannot contain a colon, so the size "3:2" has the key "3x2"
    options: values.map((value) => ({ value, label: t(`${texts}.${field}.options.label.${value.replace(":", "x")}`) })),
    needUnregister: false,
  });
  // Both dates are named as triggers whichever field changes, because the "order" rule compares
  // them and reports its error on both.
  const dateProps = (field: "start" | "end") => ({
    name: field,
    label: t(`${texts}.${field}.label`),
    timezone,
    required: true,
    trigger: ["start", "end"],
  });
  const descriptionKey = widgetDescriptionKey(type, { dataToDisplay, timeRange });
  return (
    <FormWrapper methods={methods} className="px-5 pb-5">
      <FormTabs type={type} without={dataToDisplay === "recruiters" ? [] : ["recruitersStatus"]}>
        <InputSelectField
          name="type"
          label={t(`${texts}.subject.label`)}
          required
          // there is only one type of diagram
          disabled
          options={types.map(([value, { name }]) => ({ value, label: translateMenu(name) }))}
        />
        <InputSelectField {...selectProps("dataToDisplay", diagramData)} required />
        <div className="grid gap-5 sm:grid-cols-2">
          <InputSelectField {...selectProps("timeRange", diagramTimes)} required />
          <InputSelectField
            {...selectProps("period", diagramPeriods)}
            required={coversPeriod(timeRange)}
            disabled={!coversPeriod(timeRange)}
          />
          {period === "custom" && (
            <>
              <DateField {...dateProps("start")} minDateTime={bounds.min} maxDateTime={bounds.max} />
              <DateField {...dateProps("end")} minDateTime={start ?? bounds.min} maxDateTime={bounds.max} />
            </>
          )}
        </div>
        {!item && <InputSelectField {...selectProps("size", sizes)} required />}
        {descriptionKey && (
          <Alert severity="info">
            <b className="block font-semibold">{t(`${texts}.informText`)}</b>
            {translateMenu(descriptionKey)}
          </Alert>
        )}
      </FormTabs>
    </FormWrapper>
  );
}
