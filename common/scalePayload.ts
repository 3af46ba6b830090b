// Valid settings of scales, shared by editors and service.
import type { ScaleType } from "./kinds.ts";
import { choice, number, text, type Field } from "./record.ts";
import { surveyChoiceVariants, surveyIconicIcons, type ScaleOption, type ScalePayload } from "./scales.ts";
import { readValue, type ValueError } from "./values.ts";

type Sent = Record<string, unknown>;
type Faults = Record<string, ValueError>;

/** Number of faces or options. */
export const scaleSizes = { mood: { min: 2, max: 5 }, custom: { min: 2, max: 10 } } as const;

const whole = (min: number, max: number) => number({ required: true, integer: true, min, max });

/** Settings of scales that are not lists. Some limits depend on other settings. */
export const scaleFields = {
  choice: () => ({ variants: choice(surveyChoiceVariants, { required: true }) }),
  // A range from 1 to 1 would leave no choice.
  rating: ({ min }: Sent) => ({ min: whole(0, 1), max: whole(Number(min) ? 2 : 1, 10) }),
  iconic: () => ({
    icon: choice(surveyIconicIcons, { required: true }),
    step: number({ required: true, min: 0.5, max: 2, step: 0.5 }),
    max: whole(2, 20),
  }),
  slider: ({ max }: Sent) => ({ step: whole(1, Math.max(1, Math.floor(Number(max) / 2))), max: whole(2, 100) }),
};

const optionFields = { id: text({ max: 190 }), label: text({ required: true, max: 190 }) };

function readFields(fields: Record<string, Field>, sent: Sent, faults: Faults, place = ""): Sent {
  const read = Object.entries(fields).map(([name, field]) => {
    const { value, fault } = { value: undefined, ...readValue(field, sent[name] ?? null) };
    if (fault) faults[place + name] = fault;
    return [name, value];
  });
  return Object.fromEntries(read.filter(([, value]) => value !== null));
}

const listOf = (sent: unknown) => (Array.isArray(sent) ? (sent as unknown[]) : []);
const toRecord = (sent: unknown) => (sent && typeof sent === "object" ? (sent as Sent) : {});

function checkSize(list: unknown[], { min, max }: { min: number; max: number }, property: string, faults: Faults) {
  if (list.length < min) faults[property] = { message: "atLeast", values: { min } };
  if (list.length > max) faults[property] = { message: "atMost", values: { max } };
}

function readFaces(sent: Sent, faults: Faults): ScalePayload {
  const checked = [0, 1, 2, 3, 4].filter((face) => listOf(sent.checked).includes(face));
  checkSize(checked, scaleSizes.mood, "checked", faults);
  return { checked };
}

function readOptions(sent: Sent, faults: Faults): ScalePayload {
  const list = listOf(sent.options);
  checkSize(list, scaleSizes.custom, "options", faults);
  if (faults.options) return {};
  const options = list.map((option, ordering) => {
    const read = readFields(optionFields, toRecord(option), faults, `options.${ordering}.`);
    return { ...read, ordering: Number(toRecord(option).ordering ?? ordering) || 0 } as ScaleOption;
  });
  return { options: options.toSorted((a, b) => a.ordering! - b.ordering!).map((option, ordering) => ({ ...option, ordering })) };
}

/** Converts the settings to their stored form, and returns the errors by path. */
export function readScalePayload(type: ScaleType, sent: unknown): { payload: ScalePayload; faults: Faults } {
  const [given, faults]: [Sent, Faults] = [toRecord(sent), {}];
  if (type === "mood") return { payload: readFaces(given, faults), faults };
  if (type === "custom") return { payload: readOptions(given, faults), faults };
  const payload: ScalePayload = readFields(scaleFields[type](given), given, faults);
  // Icons can be selected whole or half, not in steps of one and a half.
  if (type === "iconic" && payload.step === 1.5) faults.step = { message: "step", values: { step: 1 } };
  return { payload, faults };
}
