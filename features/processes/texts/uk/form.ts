/**
 * Provides the Ukrainian texts of the process form, from field labels to the step editor. `max`
 * completes a length message for a given subject, so max("Назва кроку") gives "Назва кроку не може
 * бути довшою за 190 символів". Its adjective is feminine, so it fits subjects built on "Назва"
 * but not masculine ones. The strings are built once, when the module loads.
 */
const max = (what: string) => `${what} не може бути довшою за 190 символів`;

/**
 * The messages for description and for a checklist item are written out because "Опис" and "Пункт"
 * are masculine and need "довшим". The item message therefore repeats the number 190, and a new
 * limit has to be entered both there and in `max`. The keys of treads.title must cover each step
 * type, since the type itself is used as the last part of the key.
 */
export const form = {
  sectionTitle: { mainInfo: "Основна інформація", description: "Опис" },
  fieldLabel: { name: "Назва", strict: "Виконувати кроки лише по черзі", hiddenProcess: "Прихований процес" },
  validation: {
    name: { required: "Введіть назву", max: max("Назва") },
    description: { max: "Опис не може бути довшим за 5000 символів" },
    treadsRequired: "Додайте хоча б один крок кнопкою нижче",
    responsibleRequired: "Додайте відповідальних співробітників",
    formRequired: "Виберіть опитування",
    testRequired: "Виберіть тест",
    tread: {
      name: { required: "Введіть назву кроку", max: max("Назва кроку") },
      checklist: {
        name: { required: "Введіть назву списку", max: max("Назва списку") },
        options: { text: { required: "Введіть текст пункту", max: "Пункт списку не може бути довшим за 190 символів" } },
      },
    },
    responsible: {
      type: { required: "Виберіть тип" },
      particular: { user: { required: "Виберіть співробітника" } },
    },
    options: { min: "У списку має бути хоча б один пункт" },
  },
  treads: {
    alert: "Щоб створити процес, додайте хоча б один крок кнопкою нижче",
    validation: { required: "Виберіть тип кроку" },
    buttons: { addTread: "Додати крок", text: "Текст", form: "Опитування", test: "Тести", checklist: "Список справ" },
    title: { tread: "Крок", text: "Текст", form: "Тип: опитування", test: "Тип: тести", checklist: "Тип: список справ" },
    inputField: { label: { name: "Назва", selfApproved: "Співробітник може завершити сам", description: "Опис" } },
    responsible: {
      type: {
        particular: "Певний співробітник",
        departmentHead: "Керівник відділу",
        groupHead: "Керівник групи",
        supervisor: "Безпосередній керівник",
      },
      alert: {
        default: "Виберіть тип",
        departmentHead: "Керівник відділу",
        groupHead: "Керівник групи",
        supervisor: "Безпосередній керівник",
        noResponsible: "У цього кроку поки немає відповідальних. Додайте їх або дозвольте співробітнику завершувати крок самому.",
      },
      buttons: { addResponsible: "Додати відповідального" },
      placeholder: { type: "Виберіть тип" },
    },
    checklist: {
      inputField: { label: { name: "Назва списку", option: "Пункт {{place}}" } },
      title: { list: "Список" },
    },
  },
};
