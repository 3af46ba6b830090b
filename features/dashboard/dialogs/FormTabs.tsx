import Tab from "@mui/material/Tab";
import Tabs from "@mui/material/Tabs";
import { Suspense, useState, type ReactNode } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useEffectOn } from "#core/hooks/useEffectOn.ts";
import { Spinner } from "#kit/feedback/Spinner.tsx";
import { FiltersTab } from "./FiltersTab.tsx";

type FormTabsProps = {
  /** The widget's type, if it has filters. */
  type?: string;
  /** Names of filters to hide. */
  without?: string[];
  children: ReactNode;
};

/** Shows the settings and the filters of a widget in tabs. Both keep their values when the user switches. */
export function FormTabs({ type, without, children }: FormTabsProps) {
  const { t } = useTranslation("dashboard");
  // the filters are only loaded once the user opens them for the current type of widget
  const [opened, setOpened] = useState({ tab: "parameters", filtersType: "" });
  const isFiltering = !!type && opened.tab === "filters";
  const { submitCount, errors } = useFormState();
  useEffectOn(() => {
    // only the settings can be invalid, and their errors must be visible
    if (Object.keys(errors).length > 0) setOpened((previous) => ({ ...previous, tab: "parameters" }));
  }, [submitCount]);
  const label = (tab: string) => t(`dashboard:modals.addWidget.tabLabel.${tab}`);
  return (
    <>
      {type && (
        <Tabs
          value={opened.tab}
          onChange={(_, tab: string) => setOpened({ tab, filtersType: tab === "filters" ? type : opened.filtersType })}
          className="-ml-2.5 mb-4"
        >
          <Tab value="parameters" label={label("parameters")} />
          <Tab value="filters" label={label("filters")} />
        </Tabs>
      )}
      <div hidden={isFiltering} className="grid gap-5 pt-1">
        {children}
      </div>
      {type && opened.filtersType === type && (
        <div hidden={!isFiltering} className="grid gap-2">
          <Suspense fallback={<Spinner className="mx-auto my-10" />}>
            <FiltersTab key={type} {...{ type, without }} />
          </Suspense>
        </div>
      )}
    </>
  );
}
