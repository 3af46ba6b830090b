/*
 * Wraps the shared dictionary form for positions, adding no fields of its own.
 */
import type { Position } from "#common/records/position.ts";
import { DictionaryForm } from "#kit/dictionary/DictionaryForm.tsx";
import type { RecordFormProps } from "#kit/section/RecordFormPage.tsx";

/**
 * `alwaysSent` follows the spread props, so callers cannot override it.
 */
export const PositionsForm = (props: RecordFormProps<Position>) => <DictionaryForm {...props} alwaysSent="all" />;
