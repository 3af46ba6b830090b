/** Texts of the public page on which surveys are answered. */
export const external = {
  finish: { title: "Спасибо!", subtitle: "Ваши ответы приняты, страницу можно закрыть" },
  error: {
    title: "Что-то пошло не так…",
    subtitle: "Перезагрузите страницу и попробуйте еще раз",
    unsent: "Ваши ответы остались на странице, их можно отправить еще раз",
    gone: "Эта ссылка больше не действует. Возможно, ваши ответы уже отправлены",
  },
  alert: { isAnonymous: "Этот опрос анонимный. После отправки не сохранится никакой информации о том, кто его заполнил." },
};

/**
 * An unanswered question gets required, a choice with nothing picked gets optionsRequired. In a
 * grid, one picked option is not enough, since row.min asks for at least one in every row. The
 * limit of 10000 characters is only stated here and has to agree with the check.
 */
export const externalForm = {
  validation: {
    required: "Ответьте на этот вопрос",
    max: "Ответ может содержать не более 10000 символов",
    optionsRequired: "Выберите хотя бы один вариант",
    rating: { required: "Поставьте оценку" },
    gridOptions: { row: { min: "Выберите хотя бы один вариант в каждой строке" } },
  },
  textPlaceholder: "Введите ответ",
  submitButton: "Отправить",
};

/**
 * Tells how an answer is given for two kinds of question; the other kinds have no entry here.
 */
export const fieldViewContent = {
  text: "Ответ пишут текстом",
  evaluation: "Ответ дают по шкале, которая задана в оценивании",
};

/**
 * The two hints are independent: required concerns the person answering, verify the one who rates
 * the answer afterwards.
 */
export const fieldViewList = { required: "На этот вопрос нужно ответить", verify: "Ответ нужно оценить после заполнения" };
