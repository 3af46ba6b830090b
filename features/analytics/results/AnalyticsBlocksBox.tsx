/*
 * Renders one card per block, sorted by the blocks' ordering, with the title and filters in the
 * header and the results below. A diagram that has data goes to the chart component, which is
 * loaded on demand; everything else is listed as figures under their sections. The period is
 * rendered twice, in the header's action for wide screens and under the title for narrow ones, and
 * CSS classes hide one of them.
 */
import { FilterRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { RequestStatus } from "#core/requests/errors.ts";
import { lazyNamed } from "#core/lazy.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { LazyBoundary } from "#kit/feedback/LazyBoundary.tsx";
import { toDay } from "#kit/form/day.ts";
import { DateText } from "#kit/text/DateText.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { byOrdering } from "../schemas/values.ts";
import type { BlockEntry } from "../store.ts";
import { Figures } from "./Figures.tsx";
import { FigureView } from "./FigureView.tsx";
import { RecordNamesList } from "./RecordNamesList.tsx";
import { useRecordNames } from "./useRecordNames.ts";
import { figuresInOrder, readResult, groupBySection } from "./values.ts";

/**
 * Defined once outside the components, because a lazy component created while rendering would be a
 * new type each time and lose its state. The chart code is only requested when a block shows a
 * chart.
 */
const AnalyticsDiagramBlock = lazyNamed(() => import("./AnalyticsDiagramBlock.tsx"), "AnalyticsDiagramBlock");

type AnalyticsBlocksBoxProps = { blocks: BlockEntry[]; status?: RequestStatus };

/** Shows the results of a report in a card for each block. */
export const AnalyticsBlocksBox = ({ blocks, status }: AnalyticsBlocksBoxProps) =>
  blocks.toSorted(byOrdering).map((block) => <Block key={block.id} {...{ block, status }} />);

/**
 * The status is that of the whole report, so all cards receive the same one.
 */
function Block({ block, status }: { block: BlockEntry; status?: RequestStatus }) {
  // Only needed to decide on the chart and to pass it its figure; the list below groups the block
  // itself. A diagram whose result is missing or has no data is not drawn as an empty chart, but
  // falls back to that list.
  const figures = figuresInOrder(block);
  // a diagram has a single figure
  const isChart = block.format === "diagram" && !!readResult(figures[0]?.value)?.data.length;
  return (
    <CardBox
      disablePadding
      disableGap
      status={status}
      title={<BlockTitle block={block} />}
      headerProps={{
        className: "max-sm:py-2.5",
        action: (
          <span className="pr-2 text-xs text-muted max-sm:hidden">
            <Period block={block} />
          </span>
        ),
      }}
    >
      {isChart ? (
        // reserves space until the code is loaded
        <div className="min-h-80">
          <LazyBoundary>
            <AnalyticsDiagramBlock figure={figures[0]!} />
          </LazyBoundary>
        </div>
      ) : (
        groupBySection(block).map(({ id, name, figures: list }) => (
          <section key={id ?? ""} className="not-first:border-t not-first:border-line">
            {name && (
              <h3 className="flex min-h-7.5 items-center border-b border-line bg-sunken px-4 text-xs font-semibold text-muted sm:px-5">
                {name}
              </h3>
            )}
            <Figures>
              {list.map((figure) => (
                <FigureView key={figure.id} figure={figure} />
              ))}
            </Figures>
          </section>
        ))
      )}
    </CardBox>
  );
}

/** Shows the names of the block and its schema, and its filters. */
function BlockTitle({ block }: { block: BlockEntry }) {
  const { t } = useTranslation("analytics");
  const { name, schema, filters } = block;
  // The names are keyed by filter like `filters` itself, and the lookups below rely on an entry
  // for each of its keys.
  const recordNames = useRecordNames(filters);
  const deletedText = t("analytics:components.lost.all");
  // Fewer names than ids means that some records were not found. The text for deleted records is
  // then added once, however many are missing: three ids with one name give that name and the
  // text.
  const activeFilters = Object.entries(filters ?? {}).map(([filter, ids]) => ({
    name: t(`analytics:constants.categories.${filter}`),
    records: recordNames[filter]!.length < ids.length ? [...recordNames[filter]!, deletedText] : recordNames[filter]!,
  }));
  // The schema's name is muted only next to a block name. Without one, it serves as the title in
  // the normal style.
  const schemaName = schema?.name ?? t("analytics.reports:components.blocksBox.title.deletedSchema");
  return (
    <span className="min-w-0">
      <span className="flex min-w-0 items-center gap-2">
        <OverflowText component="h2" className="text-sm/5 font-semibold text-ink">
          {name} <span className={name ? "ml-1 font-medium text-muted" : ""}>{schemaName}</span>
        </OverflowText>
        {activeFilters.length > 0 && (
          <ClampedTooltip disableLineClamp title={<RecordNamesList list={activeFilters} />}>
            <span className="flex flex-none text-muted">
              <FilterRegular fontSize={16} />
            </span>
          </ClampedTooltip>
        )}
      </span>
      {/* the printed page has no tooltip */}
      {activeFilters.map(({ name: filter, records }) => (
        <span key={filter} className="hidden text-xs text-muted print:block">
          {filter}: {records.join(", ")}
        </span>
      ))}
      <span className="block text-xs text-muted sm:hidden">
        <Period block={block} />
      </span>
    </span>
  );
}

/** Shows the days that the results cover. They do not depend on the user's time zone. */
function Period({ block: { fieldsValues, schema } }: { block: BlockEntry }) {
  // A block without figures has neither date, so the defaults keep the destructuring from failing.
  const { start, end } = fieldsValues?.[0] ?? {};
  // Reducing both to calendar days first lets two different times on the same day compare as
  // equal.
  const [first, last] = [toDay(start), toDay(end)];
  // From 1 to 31 May both days are shown. One day is shown if the end is missing or equal to the
  // start, and for schemas with the period "instance" the end is ignored even if it differs.
  const isSingleDay = !last || last === first || schema?.period === "instance";
  return (
    <>
      <DateText value={first} />
      {!isSingleDay && (
        <>
          {" - "}
          <DateText value={last} />
        </>
      )}
    </>
  );
}
