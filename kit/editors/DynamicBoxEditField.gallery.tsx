/*
 * Demonstrates DynamicBoxEditField with a small survey editor, then its display states and the
 * type picker on their own. `useEditorList` supplies the entries and operations for the questions
 * and, nested in each choice question, for its options. A question without a type shows the
 * picker; choosing a type writes it to the form, and the watched value then brings up the fields.
 */
import { BracesVariable20Regular } from "@fluentui/react-icons";
import { useFormContext, useWatch } from "react-hook-form";
import { CardBox } from "../card/CardBox.tsx";
import { CardStack } from "../card/CardStack.tsx";
import { CloneFormWrapper } from "../form/CloneFormWrapper.tsx";
import { GalleryForm } from "../form/GalleryForm.tsx";
import { InputTextField } from "../form/InputTextField.tsx";
import { SwitchField } from "../form/SwitchField.tsx";
import { gallery } from "../gallery/gallery.ts";
import { DynamicBoxEditField } from "./DynamicBoxEditField.tsx";
import { DynamicBoxEditFieldSelect } from "./DynamicBoxEditFieldSelect.tsx";
import { DynamicOptionEditField } from "./DynamicOptionEditField.tsx";
import { RowButton } from "./RowButton.tsx";
import { useEditorList } from "./useEditorList.ts";

/**
 * Each `type` has to be a key of `kinds`, or the card title falls back to the prompt for choosing
 * a type.
 */
const questions = [
  { type: "text", text: "What went well this month?", options: [] },
  {
    type: "radio-group",
    text: "Who helped you most?",
    options: [{ text: "My mentor" }, { text: "The whole team" }, { text: "I found my own way" }],
  },
  { type: "check-group", text: "What was ready when you arrived?", options: [{ text: "Laptop and accounts" }] },
];
const kinds: Record<string, string> = { text: "Text", "radio-group": "One from the list", "check-group": "Several from the list" };

/**
 * `name` is the full path of the nested list, such as `questions.1.options`, and the inputs extend
 * it with their own index.
 */
function Options({ name }: { name: string }) {
  return (
    <DynamicOptionEditField
      {...useEditorList(name, { text: "" })}
      movable
      content={(_, index, isClone) => (
        <CloneFormWrapper isClone={isClone}>
          <InputTextField name={`${name}.${index}.text`} slotProps={{ htmlInput: { "aria-label": `Option ${index + 1}` } }} markDirty />
        </CloneFormWrapper>
      )}
    />
  );
}

function Question({ name }: { name: string }) {
  const { setValue } = useFormContext();
  const type = useWatch({ name: `${name}.type` });
  // This return has to stay below both hooks, because a question changes from no type to a type
  // while mounted and React needs the same hooks on each render.
  if (!type) return <DynamicBoxEditFieldSelect onSelect={(kind) => setValue(`${name}.type`, kind, { shouldDirty: true })} />;
  return (
    <>
      <InputTextField name={`${name}.text`} label="Question" required markDirty />
      <SwitchField name={`${name}.isRequired`} label="Required question" markDirty />
      {type !== "text" && <Options name={`${name}.options`} />}
    </>
  );
}

const copyVariable = (
  <RowButton label="Copy the variable">
    <BracesVariable20Regular />
  </RowButton>
);
/**
 * Defined outside the component so that its identity stays the same between renders, which lets
 * unchanged cards skip rendering.
 */
const renderQuestion = (_: unknown, index: number, isClone: boolean) => (
  <CloneFormWrapper isClone={isClone}>
    <Question name={`questions.${index}`} />
  </CloneFormWrapper>
);

function QuestionsField({ defaultOpenFields }: { defaultOpenFields?: boolean }) {
  // New questions start with an empty type, which makes `Question` show the picker first.
  const list = useEditorList("questions", { type: "", text: "", options: [] });
  // Reduces the questions to their types, so typing a question's text doesn't re-render the whole
  // list. For the sample data this gives "text", "radio-group" and "check-group", and the second
  // card is titled "2. One from the list". A newly added fourth question has the type "", so its
  // title is "4. Select field type variant", and the add button stays disabled until a type is
  // chosen.
  const types = useWatch({ name: "questions", compute: (rows: typeof questions) => rows.map(({ type }) => type) });
  return (
    <DynamicBoxEditField
      {...list}
      defaultOpenFields={defaultOpenFields}
      showAlert={!list.fields.length}
      title={(_, index) => `${index + 1}. ${kinds[types[index] ?? ""] ?? "Select field type variant"}`}
      additionalItemButtons={copyVariable}
      addButtonText="Add question"
      addButtonDisabled={types.includes("")}
      content={renderQuestion}
    />
  );
}

const OnThePage = () => (
  <GalleryForm defaultValues={{ questions }}>
    <CardStack className="min-w-0 md:col-span-full">
      <CardBox title="Main information">
        <InputTextField name="name" label="Name" required />
      </CardBox>
      <QuestionsField />
    </CardStack>
  </GalleryForm>
);

/**
 * The surrounding CardBox makes the list drop its own border, background and padding. The cards
 * start closed here.
 */
const InACard = () => (
  <GalleryForm defaultValues={{ questions }}>
    <div className="min-w-0 md:col-span-full">
      <CardBox title="Questions">
        <QuestionsField defaultOpenFields={false} />
      </CardBox>
    </div>
  </GalleryForm>
);

/**
 * Fifty questions with five options each, well above the 20 entries beyond which a list with a
 * `name` renders its cards lazily.
 */
const survey = Array.from({ length: 50 }, (_, index) => ({
  type: "radio-group",
  text: `Question ${index + 1}`,
  options: ["Never", "Seldom", "Sometimes", "Often", "Always"].map((text) => ({ text })),
}));
const Survey = () => (
  <GalleryForm defaultValues={{ questions: survey }}>
    <div className="min-w-0 md:col-span-full">
      <QuestionsField />
    </div>
  </GalleryForm>
);

const one = [{ id: "one" }];
const nothing = () => {};
/**
 * Spread first in the examples below, so that a `content` given after it wins. The callbacks do
 * nothing, so the cards and lists stay as they are when used.
 */
const requiredProps = { onMove: nothing, onRemove: nothing, onAppend: nothing, content: () => null };
/**
 * Disabling the field operations also hides the add button by default, whereas the example without
 * a title block has to hide it explicitly.
 */
const States = () => (
  <div className="grid items-start gap-5 md:grid-cols-2">
    <DynamicBoxEditField {...requiredProps} fields={[]} />
    <DynamicBoxEditField
      {...requiredProps}
      fields={[]}
      alertColor="error"
      alert="To create a schema, add at least 1 section using button below"
      addButtonText="Add section"
      addButtonDisabled
    />
    <DynamicBoxEditField {...requiredProps} showAlert={false} fields={one} content={() => "A single card stays where it is"} />
    <DynamicBoxEditField {...requiredProps} showAlert={false} disableFieldOperations fields={one} content={() => "No operations"} />
    <DynamicBoxEditField
      {...requiredProps}
      showAlert={false}
      showTitleBlock={false}
      fields={one}
      content={() => "No title"}
      showAddButton={false}
    />
  </div>
);

/**
 * The first picker uses its default types. The second one replaces them, and `index === 3`
 * disables the last, "rose".
 */
const Kinds = () => (
  <div className="grid gap-8">
    <DynamicBoxEditFieldSelect onSelect={nothing} />
    <DynamicBoxEditFieldSelect
      onSelect={nothing}
      showAlert
      alert="Field type is required field"
      alertColor="error"
      typeButtons={["lime", "sky", "amber", "rose"].map((color, index) => ({
        type: color,
        color,
        icon: BracesVariable20Regular,
        title: "core:components.dynamicBoxEditFieldSelect.textFieldText",
        disabled: index === 3,
      }))}
    />
  </div>
);

export default gallery("Lists of cards", { "On the page": OnThePage, "In a card": InACard, Survey, States, Kinds });
