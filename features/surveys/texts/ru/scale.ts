/**
 * Contains the Russian texts for setting up a rating scale: errors, the field heading, and the
 * labels for each scale type. The mood texts are keyed 0 to 4 from worst to best, so 0 gives
 * "Очень плохо" and 4 "Очень хорошо"; reordering them would reverse the meaning of a mood.
 */
export const scaleValidation = {
  required: "Выберите тип шкалы",
  type: { required: "Выберите тип шкалы" },
  mood: { min: "Выберите не меньше двух настроений" },
  iconic: { max: { required: "Введите наибольшее значение" }, step: { required: "Введите шаг" } },
  custom: { options: { label: { required: "Введите название", min: "В названии должен быть хотя бы один символ" } } },
};

export const formScaleField = { title: "Шкала", button: { refresh: "Сбросить настройки шкалы" } };

/**
 * All six scale type forms below refer to this one object, so changing the preview heading here
 * changes it for each of them.
 */
const divider = { preview: "Предварительный просмотр" };

/** Texts for the settings of each type of scale. */
export const scale = {
  form: {
    moodField: { divider },
    choiceField: { fieldLabel: { variants: "Варианты" }, divider },
    ratingField: { fieldLabel: { minValueZero: "Низшая оценка 0", maxValue: "Высшая оценка" }, divider },
    iconicField: { fieldLabel: { icon: "Значок", step: "Шаг", max: "Наибольшее количество" }, divider },
    sliderField: { fieldLabel: { step: "Шаг", max: "Наибольшее значение" }, divider },
    customField: {
      alert: { direction: "Расположите варианты по предпочтению: лучший должен быть вверху списка, худший — внизу." },
      divider,
    },
  },
  icon: { star: "Звезда", heart: "Сердце", finger: "Большой палец вверх" },
  mood: { 0: "Очень плохо", 1: "Плохо", 2: "Нейтрально", 3: "Хорошо", 4: "Очень хорошо" },
};
