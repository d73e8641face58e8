# Plays a robot's script twice: it must finish, and print the same both times, without warnings or errors.
# Recordings and the scripts of levels already check how they end, so one run of those is enough.
set(runs 1 2)
if(SCRIPT MATCHES "\\.play$|/play/levels/")
    set(runs 1)
endif()
get_filename_component(folder ${SCRIPT} DIRECTORY)
if(IS_DIRECTORY ${folder}/assets)
    set(assets --assets ${folder}/assets)
endif()
foreach(run ${runs})
    execute_process(COMMAND ${ROBOT} ${SCRIPT} ${assets} OUTPUT_VARIABLE output_${run} RESULT_VARIABLE result
        ERROR_VARIABLE log)
    # This warning is logged whenever Pelko dies.
    string(REPLACE "warning: Sry, i failed... khrrr..." "" log "${log}")
    if(result OR log MATCHES "(warning|error|exception): ")
        message(FATAL_ERROR "${output_${run}}${log}result: ${result}")
    endif()
endforeach()
if(DEFINED output_2 AND NOT output_1 STREQUAL output_2)
    message(FATAL_ERROR "first run:\n${output_1}second run:\n${output_2}")
endif()
