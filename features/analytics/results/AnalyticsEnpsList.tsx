/*
 * Turns an eNPS payload into one expandable group with a line for each of its entries, in the
 * object's own order. Entry names serve as fallback titles, and values for which formatValue
 * returns empty text appear as JSON.
 */
import { useTranslation } from "react-i18next";
import type { AnalyticsEnps } from "#common/analyticsResults.ts";
import { Figure, FoldedFigures } from "./Figures.tsx";
import { formatValue } from "./values.ts";

type AnalyticsEnpsListProps = { payload: AnalyticsEnps; title: string; icon?: React.ReactNode };

/** Shows the employee Net Promoter Score in numbers. */
export function AnalyticsEnpsList({ payload, ...figure }: AnalyticsEnpsListProps) {
  const { t } = useTranslation("analytics");
  return (
    <FoldedFigures {...figure}>
      {Object.entries(payload).map(([name, value]) => (
        <Figure key={name} title={t(`analytics.reports:components.blocksBox.enps.${name}`, name)}>
          {formatValue(value) || JSON.stringify(value)}
        </Figure>
      ))}
    </FoldedFigures>
  );
}
