/*
 * Edits the portfolio links of a person as lines of a form array. `PortfolioInfo` supplies the
 * headings, texts and the value of a new line to `LineArrayField`, which calls `content` with an
 * index; the row then binds its fields to the form by path. Values therefore travel through the
 * form context, and the props carry only names and appearance.
 */
import InputAdornment from "@mui/material/InputAdornment";
import { createElement, memo } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { LineArrayField } from "../editors/LineArrayField.tsx";
import { underHeading } from "../editors/underHeading.ts";
import { InputTextField } from "../form/InputTextField.tsx";
import { PlatformSelectField } from "../select/PlatformSelectField.tsx";
import { denseLine, type PersonListProps, type PersonRowProps } from "./personLists.ts";
import { platformIcon } from "./platformIcons.ts";
import type { Portfolio } from "./PortfolioBox.tsx";

/**
 * Shared by the column headings and the labels of the fields, so that both use the same
 * translations.
 */
const texts = "core:components.portfolioBox";
/**
 * A new line has a platform from the start, so its icon and selection are defined, while the
 * required link is left for the user to enter.
 */
const newPortfolio: Portfolio = { platform: "other", link: "", note: "" };

/** Editor for portfolio links. */
export function PortfolioInfo({ name = "portfolios", fieldBoxClasses, markDirty = false, className, status }: PersonListProps) {
  const { t } = useTranslation("core");
  return (
    <LineArrayField
      {...{ name, className, status }}
      columns={[
        { label: t(`${texts}.dropdownLabel.platform`), className: "min-w-28 flex-1" },
        { label: t(`${texts}.dropdownLabel.link`), className: "flex-3", required: true },
        { label: t(`${texts}.dropdownLabel.comment`), className: "flex-2" },
        { label: "", className: "w-8" },
      ]}
      defaultValue={newPortfolio}
      emptyText={t(`${texts}.informText.noPortfolios`)}
      addText={t(`${texts}.buttonLabel.addPortfolio`)}
      removeText={t(`${texts}.tooltip.deletePortfolio`)}
      content={({ index }) => <PortfolioRow {...{ index, markDirty }} rootName={name} className={fieldBoxClasses} />}
    />
  );
}

/**
 * Memoized so that a re-render of the editor does not re-render each line. This works as long as
 * the props stay comparable by value, as the index, root name, class names and flag are; an inline
 * object or function would defeat it.
 */
export const PortfolioRow = memo(function PortfolioRow({ rootName, index, className = "", markDirty }: PersonRowProps) {
  const { t } = useTranslation("core");
  // With the default name, the second line has the path "portfolios.1" and its link is stored at
  // "portfolios.1.link".
  const path = `${rootName}.${index}`;
  // Subscribes to the platform of this line alone, so that the icon before the link follows the
  // selection without rendering the other lines.
  const platform = useWatch({ name: `${path}.platform` });
  return (
    <div className={`${denseLine} ${className}`}>
      <PlatformSelectField
        name={`${path}.platform`}
        label={t(`${texts}.dropdownLabel.platform`)}
        markDirty={markDirty}
        className={`sm:min-w-28 sm:flex-1 ${underHeading}`}
      />
      <InputTextField
        name={`${path}.link`}
        label={t(`${texts}.dropdownLabel.link`)}
        required
        markDirty={markDirty}
        className={`sm:flex-3 ${underHeading}`}
        InputProps={{
          startAdornment: (
            <InputAdornment position="start" className="max-sm:hidden">
              {createElement(platformIcon(platform), { fontSize: 16 })}
            </InputAdornment>
          ),
        }}
      />
      <InputTextField
        name={`${path}.note`}
        label={t(`${texts}.dropdownLabel.comment`)}
        markDirty={markDirty}
        className={`sm:flex-2 ${underHeading}`}
      />
    </div>
  );
});
