import type { Id } from "#common/api.ts";
import type { ResponsibleKind } from "#common/kinds.ts";
import type { ProcessTreadType } from "#common/records/process.ts";
import type { ProcessEntry, TreadEntry } from "../store.ts";

/** Who is responsible for a step: the selected user if `type` is "particular", otherwise a role such as the employee's supervisor. */
export type ResponsibleValues = { id?: Id; type: ResponsibleKind | ""; particular: { id?: Id; userId: Id } };
export type OptionValues = { id?: Id; text: string };

/** Form values of a step, with the properties of all types. */
export type TreadValues = {
  id?: Id;
  name: string;
  description: string;
  /** Type of the step, which is selected first and cannot be changed later. */
  type: ProcessTreadType | "";
  /** Whether the employee can complete the step. Has no effect in a hidden process. */
  selfApproved: boolean;
  responsible: ResponsibleValues[];
  surveyIds: Id[];
  quizIds: Id[];
  checklist: { name: string; options: OptionValues[] };
};

export const newTread: TreadValues = {
  name: "",
  description: "",
  type: "",
  selfApproved: false,
  responsible: [],
  surveyIds: [],
  quizIds: [],
  checklist: { name: "", options: [] },
};

export const newResponsible: ResponsibleValues = { type: "", particular: { userId: "" } };

const newChecklist = { name: "", options: [{ text: "" }] };
/** In drafts, only checklist steps have a checklist. Other clients require its name in every step that has one. */
export const draftFields = {
  treads: {
    row: { ...newTread, responsible: [newResponsible], checklist: newChecklist },
    toDraft: ({ checklist, ...tread }: TreadValues) => (tread.type === "checklist" ? { ...tread, checklist } : tread),
  },
};

type Ordered = { ordering?: number | null };
const byOrdering = (a: Ordered, b: Ordered) => (a.ordering ?? 0) - (b.ordering ?? 0);
const idsOf = (records: { id: Id }[] | null = []) => (records ?? []).map(({ id }) => id);

/** Returns the steps of a template in their order. */
export const treadsInOrder = ({ treads }: Pick<ProcessEntry, "treads">): TreadEntry[] => (treads ?? []).toSorted(byOrdering);
export const responsibleInOrder = ({ responsible }: TreadEntry) => (responsible ?? []).toSorted(byOrdering);
/** Returns the options of a checklist. The first one has the highest `ordering`. */
export const optionsInOrder = ({ checklist }: TreadEntry) => (checklist?.options ?? []).toSorted((a, b) => byOrdering(b, a));

/** Converts the steps of a template to form values. Steps of a copy have no ids. */
export function toTreadValues(process: ProcessEntry, { isCopy }: { isCopy: boolean }): TreadValues[] {
  const withId = (id: Id) => (isCopy ? {} : { id });
  return treadsInOrder(process).map((tread) => ({
    ...withId(tread.id),
    name: tread.name,
    description: tread.description ?? "",
    type: tread.type,
    selfApproved: tread.selfApproved && !process.isHidden,
    responsible: responsibleInOrder(tread).map(({ id, type, particular }) => ({
      ...withId(id),
      type,
      particular: { ...(particular && withId(particular.id)), userId: particular?.user?.id ?? "" },
    })),
    surveyIds: idsOf(tread.surveys),
    quizIds: idsOf(tread.quizzes),
    checklist: {
      name: tread.checklist?.name ?? "",
      options: optionsInOrder(tread).map(({ id, text }) => ({ ...withId(id), text })),
    },
  }));
}

function toTreadBody({ surveyIds, quizIds, checklist, responsible, ...tread }: TreadValues, ordering: number, isHidden: boolean) {
  const { name, options } = checklist;
  return {
    ...tread,
    selfApproved: tread.selfApproved && !isHidden,
    ordering,
    responsible: responsible.map(({ particular, ...row }, index) => ({
      ...row,
      ordering: index,
      ...(row.type === "particular" && { particular: { ...particular, ordering: index } }),
    })),
    ...(tread.type === "form" && { surveyIds }),
    ...(tread.type === "test" && { quizIds }),
    ...(tread.type === "checklist" && {
      checklist: { name, options: options.map((option, index) => ({ ...option, ordering: options.length - index })) },
    }),
  };
}

/** Converts form values to the request. Each step includes only the properties of its type. */
export const toBody = ({ treads, ...values }: Record<string, unknown>) => ({
  ...values,
  ...(!!treads && { treads: (treads as TreadValues[]).map((tread, ordering) => toTreadBody(tread, ordering, !!values.isHidden)) }),
});
