/*
 * Puts column titles above a `DynamicArrayField`, passing the same `name` to both so that they
 * refer to one list.
 */
import type { ComponentProps } from "react";
import { FieldArrayHeader } from "../form/FieldArrayHeader.tsx";
import { DynamicArrayField } from "./DynamicArrayField.tsx";

/**
 * Border and padding are always disabled below, so callers cannot set them.
 */
type LineArrayFieldProps = Omit<ComponentProps<typeof DynamicArrayField>, "disableBorder" | "disablePadding"> & {
  columns: ComponentProps<typeof FieldArrayHeader>["settings"];
};

/** List of single-line entries with column titles. */
export const LineArrayField = ({ columns, className = "", ...list }: LineArrayFieldProps) => (
  <div className={`flex flex-col gap-1 ${className}`}>
    <FieldArrayHeader name={list.name} settings={columns}>
      <DynamicArrayField {...list} disableBorder disablePadding />
    </FieldArrayHeader>
  </div>
);
