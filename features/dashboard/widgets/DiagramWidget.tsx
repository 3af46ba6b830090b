/*
 * Draws a diagram widget: a frame with a title, a period, buttons for the chart type, and the
 * chart itself. `useDiagram` supplies the points and the state of the request, and its `load`
 * serves both the retry link after a failure and the refresh button in `Tools`. The chosen chart
 * type is local state and is checked against the types that suit the current data on each render.
 * In edit mode the data comes from the payload being edited, and `Tools` gives way to an empty
 * space.
 */
import { ArrowClockwiseRegular, InfoRegular, SettingsRegular } from "@fluentui/react-icons";
import { Suspense, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { DiagramSettings } from "#common/records/dashboard.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { lazyNamed, loadWhenIdle } from "#core/lazy.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { BarChart } from "#kit/charts/BarChart.tsx";
import { chartTypeOptions, type ChartType } from "#kit/constants/chartTypeOptions.ts";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import { LoadErrorMessage } from "#kit/feedback/LoadErrorMessage.tsx";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { EmptyList } from "#kit/list/NoDataPlaceholder.tsx";
import { DateRangeText } from "#kit/text/DateRangeText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { useWidgetCommands } from "../dialogs/useWidgetDialog.tsx";
import type { WidgetEntry } from "../store.ts";
import { useDiagram } from "./diagrams.ts";
import { periodOf } from "./periods.ts";
import { WidgetFrame } from "./WidgetFrame.tsx";

// loaded when the browser is idle, since all diagrams start as bars
const PieChart = lazyNamed(() => import("#kit/charts/PieChart.tsx"), "PieChart");
const FunnelChart = lazyNamed(() => import("#kit/charts/FunnelChart.tsx"), "FunnelChart");
// A type chosen before its code has arrived suspends inside the `Suspense` around the content,
// which has no fallback, so the chart area stays blank until then while the title and buttons
// remain.
loadWhenIdle(() => Promise.all([PieChart.preload(), FunnelChart.preload()]));

/**
 * "bar" has to be in both lists, because it is the initial type and the fallback for `activeType`.
 * Missing data settings give pie and bar.
 */
const chartTypesOf = (data?: DiagramSettings["dataToDisplay"]): ChartType[] =>
  data === "hiringSteps" ? ["funnel", "bar"] : ["pie", "bar"];
const mediumDate = { dateStyle: "medium" } as const;
const fill = { className: "h-full w-full" };

type DiagramWidgetProps = { widget: WidgetEntry; path: string; texts: string; mode: "view" | "edit" };

/** Shows a chart with buttons for its type and its settings. */
export function DiagramWidget({ widget, path, texts, mode }: DiagramWidgetProps) {
  const translate = useMenuText();
  const { id, payload, size } = widget;
  const { dataToDisplay, timeRange } = payload;
  const isPreview = mode === "edit";
  const { points, updatedAt, isLoading, load } = useDiagram({ id, path, payload, isPreview });
  // Not saved with the widget, so a diagram starts as bars again after it is unmounted.
  const [selectedType, setSelectedType] = useState<ChartType>("bar");
  const chartTypes = chartTypesOf(dataToDisplay);
  // The choice is kept but ignored while it does not fit. With "pie" selected, a change to
  // "hiringSteps" shows bars, and changing back shows the pie again.
  const activeType = chartTypes.includes(selectedType) ? selectedType : "bar";
  // Undefined for time ranges that do not start with "period_"; the subtitle is then a translated
  // text instead of dates. For "current_quarter" on 2027-05-20, the month 5 minus (5 - 1) % 3 = 1
  // gives 4, so the period runs from 2027-04-01 to 2027-05-20.
  const period = periodOf(payload, useCompanyToday());
  // Filtering the shared options, instead of mapping `chartTypes`, keeps the buttons in the order
  // of `chartTypeOptions`. The active button follows `activeType`, not `selectedType`, so it
  // matches the chart on screen.
  const typeButtons = chartTypeOptions
    .filter(({ type }) => chartTypes.includes(type))
    .map((option) => (
      <IconToggleButton
        key={option.type}
        config={option}
        isActive={option.type === activeType}
        onClick={() => setSelectedType(option.type)}
      />
    ));
  function renderContent() {
    // `isLoading` is undefined before the first request
    const hasFailed = isLoading === false;
    // Points from an earlier load win over the state of the request, so the old chart stays
    // visible during a reload and after a failed one. The spinner and the error message appear
    // just when nothing has been loaded yet.
    if (!points)
      return <div className="flex size-full">{hasFailed ? <LoadErrorMessage retry={load} /> : <Spinner className="m-auto" />}</div>;
    // An empty array is a successful answer without data, unlike missing points above.
    if (points.length === 0) return <EmptyList />;
    if (activeType === "pie") return <PieChart data={points} options={{ percentage: true }} container={fill} />;
    if (activeType === "funnel") return <FunnelChart data={points} container={fill} />;
    return <BarChart data={points} options={{ ticks: 4, xAxisOrientation: size === "3:2" ? "horizontal" : "angled" }} />;
  }
  return (
    <WidgetFrame
      title={translate(`${texts}.title.${dataToDisplay}`)}
      subtitle={
        period ? <DateRangeText {...period} fullFormat={mediumDate} shortFormat={{}} /> : translate(`${texts}.subtitle.${timeRange}`)
      }
      tools={
        <>
          {typeButtons}
          {/* in the form, leaves space for the button that deletes the widget */}
          {isPreview ? <span className="w-8" /> : <Tools {...{ id, updatedAt, isLoading, load }} />}
        </>
      }
    >
      <div className="relative min-h-0 flex-1">
        {/* charts need a container with a fixed size */}
        <div className="absolute inset-x-5 top-0 bottom-3">
          <Suspense>{renderContent()}</Suspense>
        </div>
      </div>
    </WidgetFrame>
  );
}

type ToolsProps = { id: Id; updatedAt?: string; isLoading?: boolean; load: () => void };

/**
 * `isLoading` is undefined before the first request and again after a successful one, so the
 * default turns it into a plain false for `disabled`. While a request runs, the refresh button is
 * disabled and its icon spins; afterwards its tooltip tells how old the data is.
 */
function Tools({ id, updatedAt, isLoading = false, load }: ToolsProps) {
  const { t } = useTranslation("dashboard");
  const { explain, edit } = useWidgetCommands(id);
  const text = (name: string) => t(`dashboard:components.widgetActionMenu.${name}`);
  // Shared by the buttons below, so that they keep the same size from the `sm` window width on.
  const small = { className: "sm:size-7" };
  return (
    <>
      <i className="mx-1.5 h-4 w-px flex-none bg-line max-sm:hidden" />
      <TooltipIconButton
        title={isLoading ? text("refreshActive") : text("refresh")}
        tooltipProps={
          isLoading
            ? {}
            : {
                title: () => (
                  <>
                    {text("update")} <RelativeTimeText value={updatedAt} />
                  </>
                ),
              }
        }
        onClick={load}
        buttonProps={{ ...small, disabled: isLoading }}
      >
        <ArrowClockwiseRegular fontSize={16} className={isLoading ? "animate-spin" : ""} />
      </TooltipIconButton>
      <TooltipIconButton title={text("info")} onClick={explain} buttonProps={small}>
        <InfoRegular fontSize={16} />
      </TooltipIconButton>
      <TooltipIconButton title={text("settings")} onClick={edit} buttonProps={small}>
        <SettingsRegular fontSize={16} />
      </TooltipIconButton>
    </>
  );
}
