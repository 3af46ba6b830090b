/*
 * Adapts the pickers generated for the tags section to the needs of forms and filters.
 */
import type { ComponentProps } from "react";
import type { TagApplication } from "#common/records/tag.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { tags } from "./store.ts";

const pickers = sectionPickers(tags);

type MultiProps = ComponentProps<typeof pickers.MultiSelectField> & {
  /** Offers only tags for this type of record. */
  application?: TagApplication;
};

/**
 * Without `application` no filter is passed. A caller's own `filters` come later and replace this
 * one.
 */
export const TagsMultiSelectField = ({ application, ...props }: MultiProps) => (
  <pickers.MultiSelectField filters={application && { application }} {...props} />
);

type SingleProps = Omit<ComponentProps<typeof pickers.SingleSelectField>, "allowClear"> & { clearable?: boolean };

/**
 * `sortBy` can be overridden by the caller, while `allowClear` is reachable only as `clearable`.
 */
export const TagsSingleSelectField = ({ clearable, ...props }: SingleProps) => (
  <pickers.SingleSelectField sortBy="ordering" allowClear={clearable} {...props} />
);
