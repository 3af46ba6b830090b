/**
 * Supplies the Russian texts around an employee's leave balance: the boxes with history and
 * available days, the dialogs that assign or replace a policy or correct a balance, the page of
 * employees under a policy, and the messages after an assignment changes. Two longer warnings are
 * kept as constants at the top and placed into the dialogs below. The four exports are independent
 * of each other and are joined into the full text tree elsewhere.
 */
const noHireDate = "У сотрудника нет даты приема на работу, поэтому политики отсутствий могут работать неправильно.";
/**
 * Shown as the alert of the rescheduling dialog. It warns that a policy of the same type gets
 * replaced, so an employee does not end up with two of one type.
 */
const policyExists = "У сотрудника уже есть политика этого типа. Она будет заменена.";

/**
 * Keys at the first level are names of boxes and fields, because the object is spread straight
 * into components. A new entry must therefore not reuse a name that is already taken there, such
 * as leaveSettings or policy, or one of the two would be lost.
 */
export const balanceBoxes = {
  leaveAccrualHistoryBox: {
    columnTitle: {
      policy: "Политика",
      description: "Описание",
      before: "Было",
      change: "Изменение",
      balance: "Баланс",
      created: "Создано",
    },
  },
  policyAssignedInfoBox: {
    title: "Доступные дни отсутствия",
    tooltip: { policy: "Политика", history: "История начислений" },
    buttons: { addRequest: "Подать заявку" },
  },
  requestInfoBox: { title: "Заявки", buttons: { showFullList: "Показать весь список" } },
  policyAccrualField: {
    title: "Политики отсутствий",
    validation: { type: "Выберите тип", policy: "Выберите политику" },
    type: { label: "Тип", placeholder: "Выберите тип" },
    policy: { label: "Политика", placeholder: "Выберите политику" },
    informText: { noPolicy: "Политик отсутствий пока нет. Добавьте их вручную" },
    button: { add: "Добавить политику" },
    tooltip: { delete: "Удалить политику" },
  },
};

/**
 * The rescheduling texts offer two ways to replace a policy: from the start, which ignores the
 * present policy and its balance, or from the current state, which skips the new policy's first
 * accrual and delay settings. Of the first accrual texts, only withDelay takes a value, delay. In
 * policyAccruals the limit of 100 is part of the sentence, while the earliest and latest dates
 * come in as min and max, so only the dates can vary without an edit here.
 */
export const modals = {
  rescheduling: {
    title: "Смена политики",
    alert: policyExists,
    nextAccrualDate: "Дата следующего начисления",
    transferredBalance: "Перенесенный баланс",
    fieldLabel: { newPolicyFromStart: "Новая политика с начала", newPolicyFromCurrentState: "Новая политика с текущего состояния" },
    tooltip: {
      newPolicyFromStart: "Текущая политика и ее баланс не учитываются.",
      newPolicyFromCurrentState: "Настройки первого начисления и задержки новой политики не применяются.",
    },
    infoBox: {
      now: "Сейчас",
      iconTooltip: {
        currentPolicy: "Текущая политика",
        newPolicy: "Новая политика",
        user: "Сотрудник",
        nextAccrualDate: "Новая дата следующего начисления",
        currentBalance: "Текущий баланс",
        policyChangeSettings: "Настройки смены политики",
      },
    },
    buttons: { cancel: "Отмена", submit: "Подтвердить" },
    validation: {
      reschedulingType: "Выберите, как заменить политику: с начала или с текущего состояния",
      daysCount: "Введите количество дней",
      nextAccrualDate: "Выберите дату следующего начисления",
    },
  },
  policyAssign: {
    title: "Назначить политику сотруднику",
    firstAccrualDate: "Дата первого начисления",
    daysCount: "Размер первого начисления",
    firstAccrualSetupInfoBox: {
      now: "В день назначения",
      iconTooltip: {
        user: "Сотрудник",
        firstAccrualSetup: "Настройки первого начисления",
        policyType: "Тип отсутствия",
        firstAccrualDate: "Дата первого начисления",
        firstAccrualAmount: "Первое начисление",
        firstAccrualDateText: {
          atHireDate: "Первое начисление: в день приема на работу",
          atAssignment: "Первое начисление: в день назначения",
          withDelay: "Первое начисление после приема на работу, задержка: {{delay}}",
        },
      },
      alert: { message: noHireDate },
    },
    buttons: { cancel: "Отмена", submit: "Подтвердить" },
    validation: {
      daysCount: { required: "Введите размер первого начисления" },
      firstAccrualDate: { required: "Выберите дату первого начисления" },
    },
  },
  policyAccruals: {
    title: "Изменить баланс отсутствий",
    fieldLabel: {
      accrualType: "Тип отсутствия",
      action: "Действие",
      change: "Изменение",
      changeDate: "Дата изменения",
      note: "Заметки",
    },
    alert: { balance: "Баланс после изменения" },
    validation: {
      accrual: "Выберите тип отсутствия",
      change: { required: "Введите количество дней", max: "Наибольшее значение — 100", zero: "Значение не может быть 0" },
      changeDate: {
        required: "Выберите дату изменения",
        invalid: "Такой даты нет",
        min: "Дата изменения должна быть не раньше {{min}}",
        max: "Дата изменения должна быть не позже {{max}}",
      },
    },
  },
};

/**
 * The placeholder name has a different meaning in two texts: in goBack it is the place the user
 * returns to, in confirmDelete it is who gets removed from the policy.
 */
export const policyAssignments = {
  pageTitle: "Сотрудники с этой политикой",
  search: "Поиск сотрудников",
  goBack: "Назад к «{{name}}»",
  userDeleted: "Удаленный сотрудник",
  actionMenuItem: { delete: "Удалить" },
  confirmDelete: "Исключить «{{name}}» из политики?",
  tooltip: { reloadList: "Обновить страницу", addUser: "Назначить политику сотруднику" },
};

/**
 * Only updateAssign takes a value, message; the texts for creating and deleting are complete as
 * they stand.
 */
export const assignMessages = {
  createAssign: { title: "Создано", message: "Политика назначена сотруднику" },
  updateAssign: { title: "Обновлено", message: "Назначение политики «{{message}}» обновлено" },
  deleteAssign: { title: "Удалено", message: "У сотрудника больше нет этой политики" },
};
