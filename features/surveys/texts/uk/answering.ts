/** Texts of the public page on which surveys are answered. */
export const external = {
  finish: { title: "Дякуємо!", subtitle: "Ваші відповіді прийнято, сторінку можна закрити" },
  error: {
    title: "Щось пішло не так…",
    subtitle: "Перезавантажте сторінку та спробуйте ще раз",
    unsent: "Ваші відповіді залишилися на сторінці, їх можна надіслати ще раз",
    gone: "Це посилання більше не діє. Можливо, ваші відповіді вже надіслано",
  },
  alert: { isAnonymous: "Це опитування анонімне. Після надсилання не збережеться жодної інформації про те, хто його заповнив." },
};

/**
 * The 10000 in max is only wording, so editing it does not move any limit; keep it equal to the
 * length that is actually checked. The grid message asks for a choice in every row: in a grid of
 * three rows, two answered rows still fall short of it.
 */
export const externalForm = {
  validation: {
    required: "Дайте відповідь на це запитання",
    max: "Відповідь може мати щонайбільше 10000 символів",
    optionsRequired: "Виберіть хоча б один варіант",
    rating: { required: "Поставте оцінку" },
    gridOptions: { row: { min: "Виберіть хоча б один варіант у кожному рядку" } },
  },
  textPlaceholder: "Введіть відповідь",
  submitButton: "Надіслати",
};

/**
 * Explains how a question will be answered, for the kinds text and evaluation alone.
 */
export const fieldViewContent = {
  text: "Відповідь пишуть текстом",
  evaluation: "Відповідь дають за шкалою, яку задано в оцінюванні",
};

/**
 * Both can apply to one question: required concerns the respondent, verify the person who rates
 * the answer later.
 */
export const fieldViewList = { required: "На це запитання треба відповісти", verify: "Відповідь треба оцінити після заповнення" };
