/*
 * Previews a schema as one card for each section, with a row for each figure. In the "diagram"
 * format a row also has a chart of sample values and buttons for the kind of chart; in other
 * formats it has just the name and the hint. The chosen kind is state of the whole box, while each
 * hint works out its text from its own field.
 */
import Alert from "@mui/material/Alert";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { idsOf } from "#common/analyticsDetails.ts";
import type { AnalyticsFormat } from "#common/records/analyticSchema.ts";
import { lazyNamed } from "#core/lazy.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import type { ChartType } from "#kit/constants/chartTypeOptions.ts";
import { TooltipIcon } from "#kit/feedback/TooltipIcon.tsx";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { ChartKinds, defaultKind, kindsOf } from "../results/ChartKinds.tsx";
import { useRecordNames } from "../results/useRecordNames.ts";
import type { sectionsInOrder } from "../schemas/values.ts";

/**
 * The chart is loaded when first rendered, so schemas in other formats do not fetch its code.
 * `LazyBoundary` below surrounds it for that time.
 */
const PlainChart = lazyNamed(() => import("../results/PlainChart.tsx"), "PlainChart");

/**
 * Derived from the result of `sectionsInOrder`, so a change to its shape is reported here by the
 * type checker.
 */
type Section = ReturnType<typeof sectionsInOrder>[number];
type Field = Section["fields"][number];

/** Random sample values, which stay the same until the page is reloaded. */
const analyticsDiagramSample = ["a1", "a2", "a3"].map((name) => ({ name, value: Math.floor(Math.random() * 101) }));

/** Translation keys of hints for figures that count people by group. A hint lists the groups, such as "18-22/23-27". */
const groupHintKeys: Record<string, string> = {
  countCandidatesByAgeGroup: "countCandidatesByAgeGroupInstance",
  countActiveUsersForPeriod: "countActiveEmployeesForPeriod",
  countUsersByExperienceCategory: "countUsersByExperienceCategory",
};

type AnalyticsSchemaSectionsBoxProps = { sections: Section[]; format: AnalyticsFormat };

/** Shows all figures of a schema. Charts are shown with sample values. */
export function AnalyticsSchemaSectionsBox({ sections, format }: AnalyticsSchemaSectionsBoxProps) {
  const { t } = useTranslation("analytics");
  // One kind applies to all charts of the box, so a choice beside one figure changes the others
  // too. It starts with the default for the first field of the first section. The initializer runs
  // on the first render only, so different sections passed later do not reset it.
  const [kind, setKind] = useState<ChartType>(() => defaultKind(kindsOf(sections[0]?.fields[0]?.options)));
  return sections.map(({ id, name, fields }) => (
    <CardBox key={id} title={name || undefined} disablePadding disableGap>
      <ul className="px-4 sm:px-5">
        {fields.map((field) => (
          <li key={field.id} className="not-first:border-t not-first:border-line-soft">
            <div className="flex min-h-11 items-center gap-2">
              <OverflowText component="h3" className="font-semibold text-ink">
                {t(`analytics:constants.properties.${field.property}`)}
              </OverflowText>
              <Hint field={field} />
              {format === "diagram" && <ChartKinds kinds={kindsOf(field.options)} selected={kind} onChange={setKind} />}
            </div>
            {format === "diagram" && (
              <div className="flex flex-col gap-4 pt-2 pb-5">
                <div className="min-h-64">
                  <LazyBoundary>
                    <PlainChart kind={kind} data={analyticsDiagramSample} />
                  </LazyBoundary>
                </div>
                <Alert severity="info" variant="outlined">
                  {t("analytics:components.sectionBox.alert.diagram")}
                </Alert>
              </div>
            )}
          </li>
        ))}
      </ul>
    </CardBox>
  ));
}

/** Lists the groups of a figure, or else its default filters. */
function Hint({ field: { property, details } }: { field: Field }) {
  const { t } = useTranslation("analytics");
  // Called before the early returns below, because React needs the same hooks in the same order on
  // each render.
  const recordNames = useRecordNames(details);
  const filters = Object.entries(details ?? {});
  // Filters without ids are left out of the hint, but they still count in `filters`, which decides
  // about the labels.
  const usedFilters = filters.filter(([, value]) => idsOf(value).length > 0);
  const hintKey = groupHintKeys[property];
  // A hint with groups takes precedence, so default filters of such a figure are not listed.
  if (hintKey) return <TooltipIcon title={t(`analytics:components.schemasInfo.properties.${hintKey}`)} />;
  if (usedFilters.length === 0) return null;
  const lines = usedFilters.map(([name]) => {
    // the name of the filter is obvious if the figure has only one
    const label = filters.length > 1 ? ` ${t(`analytics:constants.details.${name}`)}` : "";
    // With two filters of which one has records A and B, the line has the default text, the
    // filter's label, and then ": A, B". If the figure had just that one filter, the label would
    // be missing.
    return `${t("analytics:components.schemasInfo.default")}${label}: ${recordNames[name]!.join(", ")}`;
  });
  return (
    <TooltipIcon
      title={
        <span className="flex flex-col">
          {lines.map((text) => (
            <span key={text}>{text}</span>
          ))}
        </span>
      }
    />
  );
}
