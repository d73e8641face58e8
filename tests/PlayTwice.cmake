# Plays a robot's script twice. It must come to its end, and say the same both times.
foreach(run 1 2)
    execute_process(COMMAND ${ROBOT} ${SCRIPT} OUTPUT_VARIABLE told_${run} RESULT_VARIABLE result
        ERROR_VARIABLE log)
    if(result OR log MATCHES "(warning|error|exception): ")
        message(FATAL_ERROR "${told_${run}}${log}result: ${result}")
    endif()
endforeach()
if(NOT told_1 STREQUAL told_2)
    message(FATAL_ERROR "first run:\n${told_1}second run:\n${told_2}")
endif()
