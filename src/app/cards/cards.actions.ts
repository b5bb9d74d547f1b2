export class CreateEmployeeDiscountCard {
  static readonly type = '[Cards] Create Employee Discount Card';
  constructor(readonly cardNr: string) {}
}

export class DeleteEmployeeDiscountCard {
  static readonly type = '[Cards] Delete Employee Discount Card';
  constructor(readonly cardNr: string) {}
}
