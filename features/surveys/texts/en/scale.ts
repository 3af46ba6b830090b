/**
 * Provides the English texts for scales: error messages, the title of the scale field and the
 * settings of the different scale types. The error messages are also imported by form.ts, which
 * places them under validation.scale, so renaming a key here changes a path there too.
 */
export const scaleValidation = {
  required: "Scale type is required field",
  type: { required: "Scale type is required field" },
  mood: { min: "Minimal 2 mood option required" },
  iconic: { max: { required: "Maximum amount is required field" }, step: { required: "Step is required field" } },
  custom: {
    options: { label: { required: "Name is required field", min: "Name must be longer than or equal to 1 character" } },
  },
};

/**
 * The text for resetting the scale is under the key refresh.
 */
export const formScaleField = { title: "Scale", button: { refresh: "Reset scale setting" } };

/**
 * One object shared by the six blocks of scale.form, so "Preview" is written once; changing it at
 * run time through one block would change it for the others.
 */
const divider = { preview: "Preview" };

/** Texts for the settings of each type of scale. */
export const scale = {
  form: {
    moodField: { divider },
    choiceField: { fieldLabel: { variants: "Variants" }, divider },
    ratingField: { fieldLabel: { minValueZero: "Lowest Score 0", maxValue: "Maximum score" }, divider },
    iconicField: { fieldLabel: { icon: "Icon", step: "Step", max: "Maximum amount" }, divider },
    sliderField: { fieldLabel: { step: "Step", max: "Maximum amount" }, divider },
    customField: {
      alert: {
        direction:
          "Please arrange your options in order of preference. The most preferred option should be at the top of the list, while the least preferred should be at the bottom.",
      },
      divider,
    },
  },
  icon: { star: "Star", heart: "Heart", finger: "Thumb up" },
  mood: { 0: "Very bad", 1: "Bad", 2: "Neutral", 3: "Good", 4: "Very good" },
};
