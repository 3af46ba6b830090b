/*
 * Builds a gallery page for grid questions with three examples: an answer form with validation, a
 * disabled result table and a form for creating grids. They share the row and column constants,
 * whose ids are a letter plus the index, so that cell keys such as "r0-c2" can be written by hand.
 * An answer is a flat array of cells, which the resolver reads to require a selection in each row
 * of "useful".
 */
import Button from "@mui/material/Button";
import { useFormContext, useFormState, type FieldValues } from "react-hook-form";
import { CardBox } from "../card/CardBox.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { gallery } from "../gallery/gallery.ts";
import type { GridAnswerCell } from "./cells.ts";
import { GridAnswerField } from "./GridAnswerField.tsx";
import { GridChoiceTable } from "./GridChoiceTable.tsx";
import { GridCreatorField } from "./GridCreatorField.tsx";

/**
 * The ids follow from the position: entries("r", "Mentor", ...) gives r0, r1 and so on. Reordering
 * the labels therefore changes what a key written below refers to.
 */
const entries = (prefix: string, ...labels: string[]) => labels.map((label, index) => ({ id: `${prefix}${index}`, label }));
const rows = entries("r", "Mentor", "Handbook for the first weeks", "Team lunch");
const columns = entries("c", "Not at all", "A little", "Very");
const days = entries("d", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday", "On public holidays too");
/**
 * Goes row by row: with the default columns 3 × 3 = 9 cells, with the days 3 × 8 = 24.
 */
const emptyAnswer = (answerColumns = columns): GridAnswerCell[] =>
  rows.flatMap((row) => answerColumns.map((column) => ({ rowId: row.id, columnId: column.id, selected: false })));

/** Without the cell "Mentor: Monday", which can therefore not be selected. */
const incompleteAnswer = emptyAnswer(days).slice(1);

/**
 * A row without cells counts as unanswered, because `some` is false for an empty array.
 */
const isAnswered = (answer: GridAnswerCell[]) => rows.every(({ id }) => answer.some((cell) => cell.rowId === id && cell.selected));
/**
 * The key in `errors` must match the field name, since Message looks it up there. The field "days"
 * is not checked and stays optional.
 */
const checkAnswer = (values: FieldValues) => ({
  values,
  errors: isAnswered(values.useful) ? {} : { useful: { type: "custom", message: "Answer every row" } },
});

/**
 * Takes the form state from the context, so it has to be rendered inside the form. Without an
 * error the paragraph is empty but keeps its padding.
 */
const Message = () => <p className="px-5 pb-3 text-xs text-error">{useFormState().errors.useful?.message as string}</p>;
const Answer = () => (
  <GalleryForm defaultValues={{ useful: emptyAnswer(), days: incompleteAnswer }} mode="onChange" resolver={checkAnswer as never}>
    <div className="grid max-w-200 min-w-0 gap-3 md:col-span-full">
      <CardBox title="How useful were these?" required disablePadding disableHeaderDivider>
        <GridAnswerField name="useful" mode="radio" rows={rows} columns={columns} />
        <Message />
      </CardBox>
      <CardBox title="When would you like them?" disablePadding disableHeaderDivider>
        <GridAnswerField name="days" mode="checkbox" rows={rows} columns={days} />
      </CardBox>
    </div>
  </GalleryForm>
);

/**
 * The keys have the format of cellKey: "r0-c2" is "Mentor: Very" and "r1-c1" is "Handbook for the
 * first weeks: A little". The third row shows how an unanswered row looks.
 */
const Result = () => (
  <div className="max-w-200">
    <CardBox title="How useful were these?" disablePadding disableHeaderDivider>
      <GridChoiceTable disabled mode="radio" rows={rows} columns={columns} selected={["r0-c2", "r1-c1"]} />
    </CardBox>
  </div>
);

/** Adds an empty grid to the form, as selecting the type of a question does. */
function SelectTypeButton() {
  // The hook needs a form above it. Creator renders the form itself, so the button has to be a
  // component of its own.
  const { setValue } = useFormContext();
  return (
    <Button variant="outlined" onClick={() => setValue("question.grid", { rows: [{ label: "" }], columns: [{ label: "" }] })}>
      Choose the kind
    </Button>
  );
}

/**
 * Drops the ids, since the created grid is described by labels alone.
 */
const labels = { rows: rows.map(({ label }) => ({ label })), columns: columns.map(({ label }) => ({ label })) };
/**
 * The first grid is at the top level of the form values. The second belongs to "question", which
 * has no grid until the button sets one with a single empty row and column.
 */
const Creator = () => (
  <GalleryForm defaultValues={{ grid: labels, question: {} }}>
    <div className="grid min-w-0 gap-5 md:col-span-full">
      <CardBox title="How useful were these?">
        <GridCreatorField mode="radio" />
      </CardBox>
      <GridCreatorField mode="checkbox" parentName="question" />
      <SelectTypeButton />
    </div>
  </GalleryForm>
);

export default gallery("Grid questions", { Answer, Result, Creator });
