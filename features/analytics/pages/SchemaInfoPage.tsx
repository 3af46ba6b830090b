/*
 * Puts one schema on a read-only page. RecordPage hands a record of the schemas store to the
 * render function, which spreads it over four boxes as plain props, so no state is kept here. The
 * main box and the sections box both go through sectionsInOrder, which means that "first section"
 * in one is the section shown first in the other.
 */
import { CalendarRegular, DataBarVerticalRegular, DocumentTextRegular, PersonRegular, TimelineRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { IconComponent } from "#core/feature.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { sectionsInOrder } from "../schemas/values.ts";
import { schemas, type SchemaEntry } from "../store.ts";
import { AnalyticsSchemaSectionsBox } from "./AnalyticsSchemaSectionsBox.tsx";

const texts = "analytics.schemas:components.mainInfoBox";

/** Shows the subject, the period and the format of a schema. */
function AnalyticsSchemasMainInfoBox({ item }: { item: SchemaEntry }) {
  const { t } = useTranslation("analytics.schemas");
  const { entity, period, format } = item;
  // only diagrams have a time step, and their schemas contain a single figure
  const timeStep = sectionsInOrder(item)[0]?.fields[0]?.options?.xRange;
  // The value is part of the translation key, so a diagram looks up `text.format.diagram`. A
  // missing value skips the lookup, which would otherwise ask for a key ending in "undefined". The
  // time step relies on this: it is undefined as soon as a section, field or option is absent.
  const row = (name: string, value: string | undefined, icon: IconComponent) => ({
    icon,
    tooltip: t(`${texts}.iconTooltip.${name}`),
    text: value && t(`${texts}.text.${name}.${value}`),
  });
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[
        row("entity", entity, PersonRegular),
        row("period", period, CalendarRegular),
        row("format", format, format === "diagram" ? DataBarVerticalRegular : DocumentTextRegular),
        row("timeStep", timeStep, TimelineRegular),
      ]}
    />
  );
}

/** Shows the contents of a schema. */
export const SchemaInfoPage = () => (
  <RecordPage of={schemas}>
    {(schema) => (
      <>
        <AnalyticsSchemasMainInfoBox item={schema} />
        <DescriptionBox description={schema.description} titleName="description" />
        <AnalyticsSchemaSectionsBox sections={sectionsInOrder(schema)} format={schema.format} />
        <SystemInfoBox createdAt={schema.createdAt} updatedAt={schema.updatedAt} />
      </>
    )}
  </RecordPage>
);
