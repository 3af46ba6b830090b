/*
 * Provides form fields for choosing process templates, built from the `processes` section.
 */
import type { ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { processes, type ProcessEntry } from "./store.ts";
import { Visibility } from "./Visibility.tsx";

const templates = sectionPickers(processes);

/**
 * The cast is needed because `SelectModalItem` does not declare `isHidden`; it relies on the items
 * being records of the `processes` section.
 */
const itemsSecondaryAction = (item: SelectModalItem) => <Visibility isHidden={(item as unknown as ProcessEntry).isHidden} />;

/**
 * `props` is spread last, so a caller can replace the visibility mark with its own
 * `itemsSecondaryAction`.
 */
export const ProcessesSingleSelectField = (props: ComponentProps<typeof templates.SingleSelectField>) => (
  <templates.SingleSelectField itemsSecondaryAction={itemsSecondaryAction} {...props} />
);

export const { MultiSelectField: ProcessesMultiSelectField } = templates;
