/**
 * Ukrainian texts for scales: messages for invalid scale settings, the title and reset button of
 * the scale field, and captions for the settings of each scale type. The mood texts are keyed by
 * number from 0, the worst, to 4, the best, so swapping two of them would reverse what a rating
 * says.
 */
export const scaleValidation = {
  required: "Виберіть тип шкали",
  type: { required: "Виберіть тип шкали" },
  mood: { min: "Виберіть щонайменше два настрої" },
  iconic: { max: { required: "Введіть найбільше значення" }, step: { required: "Введіть крок" } },
  custom: { options: { label: { required: "Введіть назву", min: "Назва має містити хоча б один символ" } } },
};

export const formScaleField = { title: "Шкала", button: { refresh: "Скинути налаштування шкали" } };

/**
 * One object shared by every field in `scale.form`, so editing it changes the preview caption of
 * all scale types.
 */
const divider = { preview: "Попередній перегляд" };

/** Texts for the settings of each type of scale. */
export const scale = {
  form: {
    moodField: { divider },
    choiceField: { fieldLabel: { variants: "Варіанти" }, divider },
    ratingField: { fieldLabel: { minValueZero: "Найнижча оцінка 0", maxValue: "Найвища оцінка" }, divider },
    iconicField: { fieldLabel: { icon: "Значок", step: "Крок", max: "Найбільша кількість" }, divider },
    sliderField: { fieldLabel: { step: "Крок", max: "Найбільше значення" }, divider },
    customField: {
      alert: { direction: "Розташуйте варіанти за перевагою: найкращий має бути вгорі списку, найгірший — унизу." },
      divider,
    },
  },
  icon: { star: "Зірка", heart: "Серце", finger: "Великий палець угору" },
  mood: { 0: "Дуже погано", 1: "Погано", 2: "Нейтрально", 3: "Добре", 4: "Дуже добре" },
};
