/*
 * Renders the inputs of one entry in the form's `blocks` array. The values live in the surrounding
 * react-hook-form context, and the components reach theirs by a path such as `blocks.0`, which
 * BlockFields builds and hands down. The selected schema id drives the rest: useSelectedSchema
 * finds the schema and writes its presets into the form, and SchemaOptions is mounted after that.
 * Which inputs then appear depends on the schema's period and fields and on the form-wide
 * `schedule` switch.
 */
import Alert from "@mui/material/Alert";
import { memo, useEffect, useState } from "react";
import { useFormContext, useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { BlockFilters } from "#common/analyticsDetails.ts";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { isSame } from "#core/lib/same.ts";
import { DepartmentsMultiSelectField } from "#features/departments/public.ts";
import { PositionsMultiSelectField } from "#features/positions/public.ts";
import { useToday } from "#features/users/public.ts";
import { FoldedSection } from "#kit/card/FoldedSection.tsx";
import { DateField } from "#kit/form/DateField.tsx";
import { toDay } from "#kit/form/day.ts";
import { FieldLabel } from "#kit/form/FieldLabel.tsx";
import { InputNumberField } from "#kit/form/InputNumberField.tsx";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { InputTextField } from "#kit/form/InputTextField.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { LineTitle } from "#kit/text/LineTitle.tsx";
import { mediumDate } from "#kit/text/dates.ts";
import { DetailField, OfficesField } from "../fields/DetailField.tsx";
import { SchemasSingleSelectField } from "../fields/pickers.ts";
import { TimeStepField } from "../fields/TimeStepField.tsx";
import { schemas, type SchemaEntry } from "../store.ts";
import { useExcludedIds } from "./useExcludedIds.ts";
import { countInputProps, usePeriodOptions } from "./FrequencyFields.tsx";
import { detailNamesOf, fieldsOf, supportsFilters, withPresets, type BlockValues, type SchemaField } from "./values.ts";

const texts = "analytics.reports:components.form";
const twoColumns = "grid items-start gap-x-5 gap-y-4 sm:grid-cols-2";

/** Selects the period covered by each report of a schedule. */
function PeriodFields({ path }: { path: string }) {
  const { t } = useTranslation("analytics.reports");
  const options = usePeriodOptions();
  const title = t("analytics.schemas:components.form.fieldLabel.range");
  return (
    // a named group, because the frequency fields above have the same labels
    <div role="group" aria-label={title} className={twoColumns}>
      <div className="sm:col-span-2">
        <LineTitle>{title}</LineTitle>
      </div>
      <InputSelectField
        name={`${path}.periodMetric`}
        required
        markDirty
        label={t(`${texts}.fieldLabel.frequencyMetric`)}
        options={options}
      />
      <InputNumberField
        name={`${path}.periodValue`}
        required
        markDirty
        label={t(`${texts}.fieldLabel.frequencyValue`)}
        InputProps={countInputProps}
      />
    </div>
  );
}

/** Selects the dates covered by a report. */
function DaysFields({ path }: { path: string }) {
  const { t } = useTranslation("analytics.reports");
  const today = useToday();
  // Each date field gets both names as its trigger, because the rule about reversed dates reports
  // an error on both ends. Changing one date can therefore settle or cause an error on the other.
  const names = [`${path}.date_range.0`, `${path}.date_range.1`];
  return (
    <div className={twoColumns}>
      {["from", "to"].map((labelKey, index) => (
        <DateField
          key={labelKey}
          name={names[index]!}
          required
          markDirty
          label={t(`${texts}.multiReportsField.fieldLabel.${labelKey}`)}
          maxDateTime={today}
          trigger={names}
        />
      ))}
    </div>
  );
}

/** Shows the date of a report about a single day. The user cannot select another date. */
function ReportDateAlert({ schedule }: { schedule: boolean }) {
  const { t } = useTranslation("analytics.reports");
  const today = useToday();
  // This name has no block path: the date belongs to the whole schedule, so the blocks share it.
  // It may still hold a value after the schedule is turned off, which is why the `schedule` flag
  // is checked before it is used.
  const firstReportDate = useWatch({ name: "firstReportDate" });
  return (
    <Alert severity="info">
      {t(`${texts}.multiReportsField.alert.date`)}: <DateText value={(schedule && toDay(firstReportDate)) || today} format={mediumDate} />
    </Alert>
  );
}

/** Edits the filters of one figure. */
function FigureFilters({ field, path, filters }: { field: SchemaField; path: string; filters: BlockFilters }) {
  const { t } = useTranslation("analytics");
  const excludedIdsOf = useExcludedIds(filters);
  const detailNames = detailNamesOf(field);
  // A schema may leave out the list of required details, and then none of the figure's filters is
  // mandatory. The same list decides in rules.ts which empty filters are errors, so the required
  // marks and the validation agree.
  const required = field.required_details ?? [];
  return (
    <div role="group" aria-label={t(`analytics:constants.properties.${field.property}`)}>
      <div className="mb-1 text-xs text-muted">
        <FieldLabel required={required.length > 0}>{t(`analytics:constants.properties.${field.property}`)}</FieldLabel>
      </div>
      <div className={detailNames.length > 1 ? `${twoColumns} border-l border-line pl-4` : ""}>
        {detailNames.map((detail) => (
          <DetailField
            key={detail}
            detail={detail}
            name={`${path}.details.${field.id}.${detail}`}
            label=""
            required={required.includes(detail)}
            exclude={excludedIdsOf(detail)}
          />
        ))}
      </div>
    </div>
  );
}

/** Limits the block to employees with certain departments, positions or offices. */
function FiltersSection({ path, startsOpen }: { path: string; startsOpen: boolean }) {
  const { t } = useTranslation("analytics.reports");
  return (
    <FoldedSection title={t("analytics.reports:components.reportFilters.title")} startsOpen={startsOpen}>
      <DepartmentsMultiSelectField name={`${path}.filters.departments`} markDirty autoload={false} />
      <PositionsMultiSelectField name={`${path}.filters.positions`} markDirty autoload={false} />
      <OfficesField name={`${path}.filters.locations`} markDirty autoload={false} />
    </FoldedSection>
  );
}

/** Edits what a block's schema leaves open: the period, the time steps of charts and the filters. */
function SchemaOptions({ path, schema }: { path: string; schema: SchemaEntry }) {
  const { t } = useTranslation("analytics.reports");
  const schedule: boolean = useWatch({ name: "schedule" });
  // Watched rather than read once, so that the figures' filters get new exclusions whenever the
  // block's departments, positions or offices change.
  const formFilters: BlockFilters | undefined = useWatch({ name: `${path}.filters` });
  // filters entered for a previous schema stay in the form, but do not apply
  const filters: BlockFilters = (supportsFilters(schema) && formFilters) || {};
  const fields = fieldsOf(schema);
  // A figure with a time step in the schema gets an input for it. The path contains the figure's
  // id, so several charts in one block keep separate steps.
  const chartFields = fields.filter(({ options }) => options?.xRange);
  const fieldsWithDetails = fields.filter((field) => detailNamesOf(field).length);

  // An "instance" schema covers a single day, so there is nothing to enter. Otherwise a schedule
  // needs a relative period, such as 2 with the unit "weekly", while a single report needs two
  // fixed dates. blockErrors in rules.ts branches in the same way; if the two differ, an error can
  // land on a field that is not on screen.
  function renderPeriod() {
    if (schema.period === "instance") return <ReportDateAlert schedule={schedule} />;
    return schedule ? <PeriodFields path={path} /> : <DaysFields path={path} />;
  }
  return (
    <>
      {renderPeriod()}
      {chartFields.map(({ id }) => (
        <TimeStepField key={id} name={`${path}.options.${id}.xRange`} />
      ))}
      {fieldsWithDetails.length > 0 && <LineTitle>{t(`${texts}.multiReportsField.divider.details`)}</LineTitle>}
      {fieldsWithDetails.map((field) => (
        <FigureFilters key={field.id} {...{ field, path, filters }} />
      ))}
      {supportsFilters(schema) && <FiltersSection path={path} startsOpen={Object.values(filters).some((ids) => ids?.length)} />}
    </>
  );
}

/** Returns the block's schema once its defaults are in the form. Fields rendered earlier would show as empty. */
function useSelectedSchema(path: string) {
  const { getValues, setValue } = useFormContext();
  const today = useToday();
  // The id is watched, so selecting another schema renders this hook again with another item. The
  // item can be undefined, for instance before anything is selected.
  const { item, load } = schemas.hooks.useItemById(useWatch({ name: `${path}.schema_id` }));
  // lists of schemas may lack the sections
  const lacksSections = !!item && !item.sections;
  // Depends on the flag instead of the item, so a new item object that still lacks its sections
  // does not start another request.
  useEffect(() => {
    if (lacksSections) void load();
  }, [lacksSections, load]);
  // Holds the last schema whose presets were written. It is state and not a ref because setting it
  // must cause the render that finally shows the options.
  const [prepared, setPrepared] = useState<SchemaEntry>();
  useEffectOn(() => {
    // Presets depend on the schema's fields, so an item without sections is skipped. The effect
    // runs again when the loaded item replaces it.
    if (!item?.sections) return;
    // Reads a snapshot without subscribing. The comparison below writes just the properties that
    // the presets change, so values that already fit are neither set again nor marked as dirty.
    const block: BlockValues = getValues(path);
    for (const [property, value] of Object.entries(withPresets(block, item, today)))
      if (!isSame(value, block[property as keyof BlockValues]))
        // the user may have tried to create the report before the schema was loaded
        setValue(`${path}.${property}`, value, { shouldDirty: true, shouldValidate: property === "date_range" });
    // Must come after the values are written, since this is what lets SchemaOptions mount and its
    // fields pick them up.
    setPrepared(item);
  }, [item]);
  // Right after the user switches from schema A to B, `prepared` is still A, so the ids differ and
  // the options stay hidden until B is ready. Comparing ids and not objects keeps the options
  // mounted when the same schema arrives as a new object.
  return prepared?.id === item?.id ? prepared : undefined;
}

/** Selects a schema and its options for this report. */
export const BlockFields = memo(function BlockFields({ index }: { index: number }) {
  const { t } = useTranslation("analytics.reports");
  // Follows the position in the array: index 1 gives `blocks.1`, and its name field becomes
  // `blocks.1.name`.
  const path = `blocks.${index}`;
  // The schema's id is also the key of SchemaOptions below, so choosing another schema mounts
  // fresh inputs instead of reusing those of the previous one.
  const schema = useSelectedSchema(path);
  return (
    <div className="flex flex-col gap-4">
      <InputTextField name={`${path}.name`} markDirty label={t(`${texts}.multiReportsField.fieldLabel.name`)} />
      <SchemasSingleSelectField name={`${path}.schema_id`} required markDirty autoload={false} />
      {schema && <SchemaOptions key={schema.id} path={path} schema={schema} />}
    </div>
  );
});
