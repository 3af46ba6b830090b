/*
 * Edits the list of face numbers at `scale.payload.checked`, with one checkbox per face icon. A
 * click replaces the list through `change`, and the new value decides which boxes are ticked and
 * which faces are coloured.
 */
import Alert from "@mui/material/Alert";
import Checkbox from "@mui/material/Checkbox";
import FormControlLabel from "@mui/material/FormControlLabel";
import { useTranslation } from "react-i18next";
import { useField } from "#kit/form/useField.ts";
import { surveyMoodFaceIcons } from "./icons.tsx";

/** Selects the faces of a mood scale. */
export function SurveysScaleMoodField() {
  const { t } = useTranslation("surveys");
  const { field, scrollRef, message, change } = useField<number[]>({ name: "scale.payload.checked" }, []);
  // Builds a new array instead of changing the form's own. From [0, 1, 2], toggling 1 gives [0,
  // 2], and toggling it again gives [0, 2, 1], so the list follows the order of clicks.
  const toggle = (face: number) =>
    change(field.value.includes(face) ? field.value.filter((other) => other !== face) : [...field.value, face]);
  return (
    <div ref={scrollRef} className="flex flex-col gap-3">
      <div className="-ml-1.5 flex flex-wrap gap-2">
        {surveyMoodFaceIcons.map(({ icon: Icon, color }, face) => {
          // A face is stored as its index in `surveyMoodFaceIcons`, so reordering that array would
          // change what saved scales mean.
          const isChecked = field.value.includes(face);
          return (
            <FormControlLabel
              key={color}
              labelPlacement="top"
              className="mx-0! w-14"
              label={
                <span className="flex text-control" style={isChecked ? { color: `var(--${color}-mark)` } : undefined}>
                  <Icon fontSize={36} />
                </span>
              }
              control={
                <Checkbox
                  checked={isChecked}
                  onChange={() => toggle(face)}
                  onBlur={field.onBlur}
                  slotProps={{ input: { "aria-label": t(`surveys:components.scale.mood.${face}`) } }}
                />
              }
            />
          );
        })}
      </div>
      {message && <Alert severity="error">{message}</Alert>}
    </div>
  );
}
