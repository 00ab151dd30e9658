// What role creation needs beside the launcher itself; it loads when an account has no role.
export { CreateRoleone } from './CreateRoleone';
export { figures } from '../showcase/figures';
