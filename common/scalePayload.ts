// Valid settings of scales, shared by editors and service.
import type { ScaleType } from "./kinds.ts";
import { choice, number, text, type Field } from "./record.ts";
import { surveyChoiceVariants, surveyIconicIcons, type ScaleOption, type ScalePayload } from "./scales.ts";
import { readValue, type ValueError } from "./values.ts";

type Settings = Record<string, unknown>;
/**
 * Keys are paths within the settings, such as "options.1.label" for the label of the second option
 * sent.
 */
type ErrorsByPath = Record<string, ValueError>;

/** Number of faces or options. */
export const scaleSizes = { mood: { min: 2, max: 5 }, custom: { min: 2, max: 10 } } as const;

const integer = (min: number, max: number) => number({ required: true, integer: true, min, max });

/** Settings of scales that are not lists. Some limits depend on other settings. */
export const scaleFields = {
  choice: () => ({ variants: choice(surveyChoiceVariants, { required: true }) }),
  // A range from 1 to 1 would leave no choice.
  rating: ({ min }: Settings) => ({ min: integer(0, 1), max: integer(Number(min) ? 2 : 1, 10) }),
  // A step of 1.5 is a multiple of 0.5 and passes these limits, so readScalePayload rejects it
  // afterwards.
  iconic: () => ({
    icon: choice(surveyIconicIcons, { required: true }),
    step: number({ required: true, min: 0.5, max: 2, step: 0.5 }),
    max: integer(2, 20),
  }),
  // The step may be at most half of max, rounded down, but the limit never falls below 1: a max of
  // 10 allows steps up to 5, a max of 3 only 1.
  slider: ({ max }: Settings) => ({ step: integer(1, Math.max(1, Math.floor(Number(max) / 2))), max: integer(2, 100) }),
};

const optionFields = { id: text({ max: 190 }), label: text({ required: true, max: 190 }) };

/**
 * Reads only the declared fields, so other properties are dropped. Errors are added to the
 * caller's object, under the prefix and the field's name.
 */
function readFields(fields: Record<string, Field>, sent: Settings, errors: ErrorsByPath, prefix = ""): Settings {
  const entries = Object.entries(fields).map(([name, field]) => {
    // A missing property is passed as null, because readValue would report undefined as a wrong
    // type even for optional fields.
    const result = readValue(field, sent[name] ?? null);
    if (!result.error) return [name, result.value];
    errors[prefix + name] = result.error;
    return [name, undefined];
  });
  // Leaves out empty optional fields. Invalid ones stay, with the value undefined.
  return Object.fromEntries(entries.filter(([, value]) => value !== null));
}

/**
 * Anything but an array counts as an empty list, which then fails the minimum in checkSize.
 */
const listOf = (sent: unknown) => (Array.isArray(sent) ? (sent as unknown[]) : []);
const toRecord = (sent: unknown) => (sent && typeof sent === "object" ? (sent as Settings) : {});

function checkSize(list: unknown[], { min, max }: { min: number; max: number }, property: string, errors: ErrorsByPath) {
  if (list.length < min) errors[property] = { message: "atLeast", values: { min } };
  if (list.length > max) errors[property] = { message: "atMost", values: { max } };
}

function readFaces(sent: Settings, errors: ErrorsByPath): ScalePayload {
  // Filtering the fixed list sorts the faces and removes duplicates, so [2, 2] counts as one face
  // and is too few.
  const checked = [0, 1, 2, 3, 4].filter((face) => listOf(sent.checked).includes(face));
  checkSize(checked, scaleSizes.mood, "checked", errors);
  return { checked };
}

function readOptions(sent: Settings, errors: ErrorsByPath): ScalePayload {
  const list = listOf(sent.options);
  checkSize(list, scaleSizes.custom, "options", errors);
  // Stops before reading the entries, so 11 options give one error for the list and none for their
  // labels.
  if (errors.options) return {};
  const options = list.map((option, ordering) => {
    const values = readFields(optionFields, toRecord(option), errors, `options.${ordering}.`);
    // Invalid numbers count as 0.
    return { ...values, ordering: Number(toRecord(option).ordering ?? ordering) || 0 } as ScaleOption;
  });
  // Orderings are renumbered from 0 without gaps: 7 and 3 become 1 and 0. Equal ones keep the
  // order in which they were sent, because the sort is stable.
  return { options: options.toSorted((a, b) => a.ordering! - b.ordering!).map((option, ordering) => ({ ...option, ordering })) };
}

/** Converts the settings to their stored form, and returns the errors by path. */
export function readScalePayload(type: ScaleType, sent: unknown): { payload: ScalePayload; errors: ErrorsByPath } {
  const [settings, errors]: [Settings, ErrorsByPath] = [toRecord(sent), {}];
  if (type === "mood") return { payload: readFaces(settings, errors), errors };
  if (type === "custom") return { payload: readOptions(settings, errors), errors };
  // The limits are computed from the settings as sent, before any of them has been validated.
  const payload: ScalePayload = readFields(scaleFields[type](settings), settings, errors);
  // Icons can be selected whole or half, not in steps of one and a half.
  if (type === "iconic" && payload.step === 1.5) errors.step = { message: "step", values: { step: 1 } };
  return { payload, errors };
}
