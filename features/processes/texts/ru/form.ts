/**
 * Provides the Russian texts of the process form: labels, validation messages and the step editor.
 * `max` builds the messages for short text fields from a subject, so max("Название") gives
 * "Название не может быть длиннее 190 символов"; the wording fits a subject of any gender. It runs
 * while the module loads, so `form` holds finished strings. The number lives in text alone:
 * changing it here does not change what a field accepts.
 */
const max = (what: string) => `${what} не может быть длиннее 190 символов`;

/**
 * The description has its own limit of 5000 and so does not use `max`. Keys under treads.title are
 * step types: ProcessesFieldView appends the type to that path for the icon title, so a new type
 * needs an entry here. The responsible.alert group repeats the three role keys of
 * responsible.type, but has default and noResponsible in place of particular. i18next fills
 * {{place}}, so place 2 gives "Пункт 2".
 */
export const form = {
  sectionTitle: { mainInfo: "Основная информация", description: "Описание" },
  fieldLabel: { name: "Название", strict: "Выполнять шаги только по очереди", hiddenProcess: "Скрытый процесс" },
  validation: {
    name: { required: "Введите название", max: max("Название") },
    description: { max: "Описание не может быть длиннее 5000 символов" },
    treadsRequired: "Добавьте хотя бы один шаг кнопкой ниже",
    responsibleRequired: "Добавьте ответственных сотрудников",
    formRequired: "Выберите опрос",
    testRequired: "Выберите тест",
    tread: {
      name: { required: "Введите название шага", max: max("Название шага") },
      checklist: {
        name: { required: "Введите название списка", max: max("Название списка") },
        options: { text: { required: "Введите текст пункта", max: max("Пункт списка") } },
      },
    },
    responsible: {
      type: { required: "Выберите тип" },
      particular: { user: { required: "Выберите сотрудника" } },
    },
    options: { min: "В списке должен быть хотя бы один пункт" },
  },
  treads: {
    alert: "Чтобы создать процесс, добавьте хотя бы один шаг кнопкой ниже",
    validation: { required: "Выберите тип шага" },
    buttons: { addTread: "Добавить шаг", text: "Текст", form: "Опросы", test: "Тесты", checklist: "Список дел" },
    title: { tread: "Шаг", text: "Текст", form: "Тип: опросы", test: "Тип: тесты", checklist: "Тип: список дел" },
    inputField: { label: { name: "Название", selfApproved: "Сотрудник может завершить сам", description: "Описание" } },
    responsible: {
      type: {
        particular: "Определенный сотрудник",
        departmentHead: "Руководитель отдела",
        groupHead: "Руководитель группы",
        supervisor: "Непосредственный руководитель",
      },
      alert: {
        default: "Выберите тип",
        departmentHead: "Руководитель отдела",
        groupHead: "Руководитель группы",
        supervisor: "Непосредственный руководитель",
        noResponsible: "У этого шага пока нет ответственных. Добавьте их или разрешите сотруднику завершать шаг самому.",
      },
      buttons: { addResponsible: "Добавить ответственного" },
      placeholder: { type: "Выберите тип" },
    },
    checklist: {
      inputField: { label: { name: "Название списка", option: "Пункт {{place}}" } },
      title: { list: "Список" },
    },
  },
};
